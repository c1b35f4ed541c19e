import type {OwnHosts} from './own-hosts';

/** Has plain requests and image loads to our own hosts name the app; called once, at start-up. */
export type InitGlobalHeaders = (config: OwnHosts) => void;

/** What an image view adds to a source that comes from this address. */
export type GetImageHeaders = (uri: string) => Readonly<Record<string, string>> | undefined;
