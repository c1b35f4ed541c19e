export {definitionId, HOW_DRIVE_IN_WORKS_SCREEN} from './src/ids';
export {goBackMsg, makeHowToFindZonesPressedMsg} from './src/messages';
