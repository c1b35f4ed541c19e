import {IconNames, useStyles} from '@lmco/dsgn-sstm';
import type {AnimatedHeartButtonProps} from '@lmco/dsgn-sstm/views';
import {useIsZooStore} from '@lmco/smodule-stores-map/views';
import {useMemo} from 'react';

const HEART_ICONS = {
  activeIcon: {name: IconNames.productCardHeartFilled16},
  inactiveIcon: {name: IconNames.productCardHeartEmpty16},
};

/** Products of a pet store have a paw instead of a heart, as in the store's catalogue. */
export const useHeartIcons = (
  storeId: number,
): Required<Pick<AnimatedHeartButtonProps, 'activeIcon' | 'inactiveIcon'>> => {
  const isOfZooStore = useIsZooStore(storeId);
  const {textAccentDiscount, textTertiary} = useStyles().theme.colors.text;
  return useMemo(
    () =>
      isOfZooStore
        ? {
            activeIcon: {name: IconNames.catalogPets16, color: textAccentDiscount},
            inactiveIcon: {name: IconNames.catalogPets16, color: textTertiary},
          }
        : HEART_ICONS,
    [isOfZooStore, textAccentDiscount, textTertiary],
  );
};
