/** Whether this URL is safe for loading a picture. */
export type IsPictureAddress = (uri: string) => boolean;
