export { Matrix4 as M4, Quat, Vec2, Vec2MappingType, Vec3 } from '../../engine';
