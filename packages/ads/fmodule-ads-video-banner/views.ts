export {FilmPlayer} from './src/views/film-player';
export type {VideoBannerProps} from './src/views/video-banner';
export {VideoBanner} from './src/views/video-banner';
