export { laterGroup as group } from '../screens';
