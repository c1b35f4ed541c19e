export {PMProfileWidget} from './src/views/profile-widget';
