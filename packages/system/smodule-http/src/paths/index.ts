/** Every endpoint of the service, by name. */
export * as Paths from './all';
