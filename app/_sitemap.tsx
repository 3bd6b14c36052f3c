// Without this file the router would show a list of all screens at this address.
export { default } from './+not-found';
