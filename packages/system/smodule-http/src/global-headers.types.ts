import type {OwnHosts} from './own-hosts';

/**
 * Adds the app's User-Agent header to requests and image loads from our own hosts. Called once, at startup.
 */
export type InitGlobalHeaders = (config: OwnHosts) => void;

/** Returns the headers for loading an image from this URL. */
export type GetImageHeaders = (uri: string) => Readonly<Record<string, string>> | undefined;
