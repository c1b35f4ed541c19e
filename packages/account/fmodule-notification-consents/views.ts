export {ConsentsBanner} from './src/views/consents-banner';
