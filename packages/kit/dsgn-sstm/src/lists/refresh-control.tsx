import {NativePackagesPlatform} from '@lmco/core-device';
import {useEffect, useState} from 'react';
import {RefreshControl, type RefreshControlProps} from 'react-native';

/**
 * Pull to refresh, using the native package if the build has it. The indicator is shown only after a pull, so
 * that a screen that refreshes by itself doesn't move.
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
