export {FilmPlayer} from './src/views/film-player';
export {VideoBanner} from './src/views/video-banner';
