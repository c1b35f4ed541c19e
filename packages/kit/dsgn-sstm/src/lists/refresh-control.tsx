import {NativePackagesPlatform} from '@lmco/core-device';
import {RefreshControl, type RefreshControlProps} from 'react-native';

/** Pulls to refresh, drawn by the phone's own package where it is there. */
export const NativeRefreshControl = (props: RefreshControlProps) => {
  const Control = NativePackagesPlatform.scrollViewCustomRefresh?.component ?? RefreshControl;
  return <Control {...props} />;
};
