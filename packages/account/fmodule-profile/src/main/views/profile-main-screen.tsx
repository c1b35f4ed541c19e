import '../own-sections';
import {connect} from '@lmco/core-runtime/views';
import {isEqual, noop} from '@lmco/core-utils';
import {B2bProfileScreen} from '@lmco/fmodule-b2b-profile/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import {profileAuthScreenSelector, profileMainStackSelector, profileScreenSelector} from '../selectors';
import {ProfileAuthScreen} from './guest-screen';
import {ProfileScreenRedesign} from './personal-screen';

export {t} from '../texts';

const ProfileAuthScreenConnected = connect(moduleDefinition, ProfileAuthScreen, profileAuthScreenSelector);
const ProfileScreenRedesignConnected = connect(
  moduleDefinition,
  ProfileScreenRedesign,
  profileScreenSelector,
  isEqual,
);

type Props = BoundScreenProps<ReturnType<typeof profileMainStackSelector>, Msg>;

/**
 * All three profiles share one module instance. It belongs to the route, so the components must not dispose
 * it.
 */
const Profile = ({state, instanceID}: Props) => {
  if (!state.isAuthorized)
    return <ProfileAuthScreenConnected instanceID={instanceID} addOnDisposeCallback={noop} />;
  if (state.isB2bProfileSelected) return <B2bProfileScreen isBackButtonVisible={state.isBackButtonVisible} />;
  return <ProfileScreenRedesignConnected instanceID={instanceID} addOnDisposeCallback={noop} />;
};

export const ProfileMainScreen = connectToRoute(moduleDefinition, Profile, profileMainStackSelector);
