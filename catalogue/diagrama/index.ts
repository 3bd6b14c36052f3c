// The drawing model has a door of its own: the board's rules need it, and none of the catalogue's screens.
export * from './campo';
export * from './diagrama';
export * from './elementos';
