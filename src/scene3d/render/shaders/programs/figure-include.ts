import type { AttributeMap, UniformMap } from '../shader';

/** What every instance of a mesh brings along; the order of `batches/instance-layout`. */
export const FIGURE_ATTRIBUTES: AttributeMap = {
  a_Position: 'vec3',
  a_Normal: 'vec4',
  // Only there for programs that name it.
  a_Hull: 'vec4',
  a_Uv: 'vec2',
  // Only meshes with second places have this.
  a_Uv1: 'vec2',
  // Only meshes with colours of their own have this.
  a_Color: 'vec4',
  a_Row0: 'vec4',
  a_Row1: 'vec4',
  a_Row2: 'vec4',
  a_Look0: 'vec4',
  a_Look1: 'vec4',
  // Only meshes that are moved by bones have these.
  a_Skin: 'vec4',
  a_Pose0: 'vec4',
  a_Pose1: 'vec4',
};

export const FIGURE_UNIFORMS: UniformMap = {
  u_ViewProjection: 'camera',
  u_CameraPos: 'camera',
  u_ScreenSize: 'camera',
  u_Poses: 'object',
};

/**
 * "Figure.glsl", for vertex programs: `placeVertex` gives place and normal in the world, posed where the mesh has
 * bones, and hands the look on to the fragment program.
 */
export const FIGURE_INCLUDE = /* glsl */ `
uniform mat4 u_ViewProjection;
flat out vec4 v_Look0;
flat out vec4 v_Look1;

#ifdef BONE
uniform highp sampler2D u_Poses;

vec3 turnBy(vec4 turn, vec3 v) {
  return v + 2.0 * cross(turn.xyz, cross(turn.xyz, v) + turn.w * v);
}

// Two turns may stand for the same pose with opposite signs: the blend goes the short way.
vec4 blendTurns(vec4 a, vec4 b, float part) {
  return mix(a, dot(a, b) < 0.0 ? -b : b, part);
}

// Between two frames of a clip: row, next row, part of the way.
void readPose(vec4 frames, int bone, out vec4 turn, out vec3 place) {
  int x = bone * 2;
  ivec2 rows = ivec2(frames.xy);
  turn = blendTurns(texelFetch(u_Poses, ivec2(x, rows.x), 0), texelFetch(u_Poses, ivec2(x, rows.y), 0), frames.z);
  place = mix(texelFetch(u_Poses, ivec2(x + 1, rows.x), 0).xyz, texelFetch(u_Poses, ivec2(x + 1, rows.y), 0).xyz, frames.z);
}

void moveByBone(int bone, inout vec3 position, inout vec3 normal) {
  vec4 turn;
  vec3 place;
  readPose(a_Pose0, bone, turn, place);
  if (a_Pose0.w > 0.0) {
    vec4 oldTurn;
    vec3 oldPlace;
    readPose(a_Pose1, bone, oldTurn, oldPlace);
    turn = blendTurns(turn, oldTurn, a_Pose0.w);
    place = mix(place, oldPlace, a_Pose0.w);
  }
  turn = normalize(turn);
  position = turnBy(turn, position - texelFetch(u_Poses, ivec2(bone * 2 + 1, 0), 0).xyz) + place;
  normal = turnBy(turn, normal);
}
#endif

void placeVertex(out vec3 position, out vec3 normal) {
  position = a_Position;
  normal = a_Normal.xyz;
#ifdef BONE
  moveByBone(int(a_Skin.x), position, normal);
  if (a_Skin.z > 0.0) {
    vec3 otherPosition = a_Position;
    vec3 otherNormal = a_Normal.xyz;
    moveByBone(int(a_Skin.y), otherPosition, otherNormal);
    position = mix(position, otherPosition, a_Skin.z / 255.0);
    normal = mix(normal, otherNormal, a_Skin.z / 255.0);
  }
#endif
  vec4 point = vec4(position, 1.0);
  position = vec3(dot(a_Row0, point), dot(a_Row1, point), dot(a_Row2, point));
  normal = normalize(vec3(dot(a_Row0.xyz, normal), dot(a_Row1.xyz, normal), dot(a_Row2.xyz, normal)));
  gl_Position = u_ViewProjection * vec4(position, 1.0);
  v_Look0 = a_Look0;
  v_Look1 = a_Look1;
}
`;
