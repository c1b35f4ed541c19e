import {IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BaseRoundButton} from '@lmco/dsgn-sstm/views';
import type {HeartViewProps} from './heart-view';
import {HeartView} from './heart-view';

type Props = Omit<HeartViewProps, 'activeIcon' | 'inactiveIcon' | 'backgroundIcon'> & {
  /** Goods for pets have a paw in place of the heart. */
  readonly isZooStoreProduct?: boolean;
};

/** The heart on a white circle, for places where a photo fills the ground. */
export const FavoriteToggleButton = ({isZooStoreProduct = false, ...props}: Props) => {
  const {textAccentDiscount, textPrimary, textTertiary} = useStyles().theme.colors.text;
  const {catalogPets16, productCardHeartFilled16, productCardHeartEmpty16} = IconNames;
  return (
    <BaseRoundButton accessible={false}>
      <HeartView
        {...props}
        activeIcon={{
          name: isZooStoreProduct ? catalogPets16 : productCardHeartFilled16,
          color: textAccentDiscount,
        }}
        inactiveIcon={
          isZooStoreProduct
            ? {name: catalogPets16, color: textTertiary}
            : {name: productCardHeartEmpty16, color: textPrimary}
        }
      />
    </BaseRoundButton>
  );
};
