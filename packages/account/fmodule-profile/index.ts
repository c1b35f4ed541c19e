export {HANDLED_BANNERS} from '@lmco/smodule-app-config';
export {PROFILE_EDIT_ROUTE_NAME} from './src/edit/route';
export {makeLogoutAlertEffect} from './src/main/logout-alert';
export {msgs} from './src/main/messages';
export type {ProfileSectionId} from './src/main/sections';
export {findSection, isSectionShown, regProfileSection} from './src/main/sections';
export {StateType} from './src/main/state';
export {REMOVE_PROFILE_CONFIRMATION_SCREEN_ROUTE_NAME} from './src/removal/ids';
export {RemoveProfileTranslation} from './src/removal/texts';
