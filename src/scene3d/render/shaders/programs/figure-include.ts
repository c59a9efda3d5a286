import type { AttributeMap, UniformMap } from '../shader';

/** Attributes of a vertex, and of its instance (`a_Row…`, `a_Look…`, `a_Pose…`, see `batches/instance-layout`). */
export const FIGURE_ATTRIBUTES: AttributeMap = {
  a_Position: 'vec3',
  a_Normal: 'vec4',
  // Normals for outlines, only set for shaders that use them.
  a_Hull: 'vec4',
  a_Uv: 'vec2',
  // Only set for meshes with a second set of texture coordinates.
  a_Uv1: 'vec2',
  // Only set for meshes with vertex colours.
  a_Color: 'vec4',
  a_Row0: 'vec4',
  a_Row1: 'vec4',
  a_Row2: 'vec4',
  a_Look0: 'vec4',
  a_Look1: 'vec4',
  // The following three attributes are only set for meshes with bones.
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
 * "Figure.glsl", an include for vertex shaders. `placeVertex` computes a vertex's world position and normal, moved by
 * its bones if it has any, and passes the per-instance values to the fragment shader.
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

// Interpolates two quaternions on the shorter way, as q and -q are the same rotation.
vec4 blendTurns(vec4 a, vec4 b, float part) {
  return mix(a, dot(a, b) < 0.0 ? -b : b, part);
}

// Interpolates a bone between two frames of a clip. frames: row, next row, fraction between them.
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
