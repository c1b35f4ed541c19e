import {IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BaseRoundButton} from '@lmco/dsgn-sstm/views';
import type {HeartViewProps} from './heart-view';
import {HeartView} from './heart-view';

type Props = Omit<HeartViewProps, 'activeIcon' | 'inactiveIcon' | 'backgroundIcon'> & {
  /** Pet products have a paw instead of a heart. */
  readonly isZooStoreProduct?: boolean;
};

/** The like button on a white circle, for use on a photo. */
export const FavoriteToggleButton = ({isZooStoreProduct = false, ...props}: Props) => {
  const {textAccentDiscount, textPrimary, textTertiary} = useStyles().theme.colors.text;
  const {catalogPets24, productCardHeartFilled24, productCardHeartEmpty24} = IconNames;
  return (
    <BaseRoundButton accessible={false}>
      <HeartView
        {...props}
        activeIcon={{
          name: isZooStoreProduct ? catalogPets24 : productCardHeartFilled24,
          color: textAccentDiscount,
        }}
        inactiveIcon={
          isZooStoreProduct
            ? {name: catalogPets24, color: textTertiary}
            : {name: productCardHeartEmpty24, color: textPrimary}
        }
      />
    </BaseRoundButton>
  );
};
