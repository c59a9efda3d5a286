export { designTables } from './design-tables';
export { metaTables } from './meta-tables';
