// The router would list every file here.
export { default } from './+not-found';
