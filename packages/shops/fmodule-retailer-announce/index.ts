export {makeAnnounceEffect, spawnAnnounceModule} from './src/api';
export {ANNOUNCE_MODAL} from './src/ids';
