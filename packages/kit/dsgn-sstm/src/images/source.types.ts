/** Whether this URL is safe for loading a picture. */
export type IsSafeImageUrl = (uri: string) => boolean;
