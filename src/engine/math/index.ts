export { axisLength, Matrix4 } from './matrix4';
export { Vec2MappingType, type Xy, type Xyz, type Xyzw } from './plane';
export { Quat } from './quat';
export { clamp01, degToRad, isNear, radToDeg } from './scalar';
export { Vec2 } from './vec2';
export { Vec3 } from './vec3';
export { Vec4 } from './vec4';
