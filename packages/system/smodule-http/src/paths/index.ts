/** All endpoints of the server, by name. */
export * as Paths from './all';
