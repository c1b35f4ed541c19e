import {NativePackagesPlatform} from '@lmco/core-device';
import {useEffect, useState} from 'react';
import {RefreshControl, type RefreshControlProps} from 'react-native';

/**
 * Pulls to refresh, drawn by the phone's own package where it is there. Only a pull shows it: a page that renews itself
 * moves nothing.
 */
export const NativeRefreshControl = ({refreshing, onRefresh, ...props}: RefreshControlProps) => {
  const Control = NativePackagesPlatform.scrollViewCustomRefresh?.component ?? RefreshControl;
  const [isPulled, setPulled] = useState(false);
  useEffect(() => (refreshing ? () => setPulled(false) : undefined), [refreshing]);
  return (
    <Control
      {...props}
      refreshing={refreshing && isPulled}
      onRefresh={() => {
        setPulled(true);
        onRefresh?.();
      }}
    />
  );
};
