export {makeSharedPopUps, publicPopUpsApi} from './src/api';
export {setPopUpsDeps} from './src/deps';
