import { type Look, lit, type MaterialRow, unlit, water } from '../kinds';

const painted = (name: string, red: number, green: number, blue: number): MaterialRow =>
  lit(`war/${name}`, { color: [red, green, blue, 1], intensity: 1.15 });

const ground = (name: string, picture: string, times: number, light = 0.8627): MaterialRow => {
  const look: Look = {
    picture: `war/${picture}.jpg`,
    color: [light, light, light, 1],
    tiling: [times, times],
  };
  return lit(`war/${name}`, look);
};

export const WAR: MaterialRow[] = [
  painted('env_wall_green', 0.4706, 0.6863, 0.1529),
  painted('env_wall_green2', 0.1608, 0.6863, 0.2627),
  painted('env_wall_blue', 0.1412, 0.6078, 0.5451),
  painted('env_wall_orange', 0.7843, 0.4392, 0.1059),
  painted('env_wall_red', 0.7216, 0.3529, 0.2627),
  painted('env_wall_purple', 0.8627, 0.4078, 0.7255),
  painted('env_wall_pink', 0.3922, 0.1961, 0.502),
  painted('env_door_orange', 0.8235, 0.5647, 0.2353),
  ground('ground_grass4x4_green', 'ground_grass', 4),
  ground('ground_grass4x4_orange', 'ground_grass2', 4),
  ground('ground_grass4x4_blue', 'ground_grass3', 4),
  ground('ground_grass4x4_red', 'ground_grass4', 4, 0.9216),
  ground('ground_grass5x5_orange', 'ground_grass2', 5),
  ground('ground_grass3x3_pink', 'env_bonus', 9),
  lit('war/env_beachcity', { picture: 'war/env_beachcity.png' }),
  water('war/water1', {
    picture: 'war/water1.jpg',
    color: [0.1701, 0.6674, 0.9245, 0.5],
    tiling: [20, 20],
  }),
  unlit('war/lanten', { color: [1, 0.8724, 0, 1], intensity: 1.5 }),
];
