import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Price, Typography} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

const HEIGHT = 32;

type ContainerProps = {
  readonly testID?: string | undefined;
  readonly paddingVertical?: number | undefined;
  readonly height?: number | undefined;
  readonly children?: ReactNode;
};

/** The row of a single cost. */
export const CostBlockContainer = ({testID, paddingVertical, height = HEIGHT, children}: ContainerProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={{height}} testID={testID}>
      <View style={[styles.row, paddingVertical !== undefined && {paddingVertical}]}>{children}</View>
    </View>
  );
};

export const getPriceMode = (isDiscounted: boolean, isDiscountVektoColor: boolean) => {
  if (!isDiscounted) return 'default';
  return isDiscountVektoColor ? 'discountVekto' : 'discount';
};

type Props = Omit<ContainerProps, 'children'> & {
  readonly title: string;
  /** Roubles. */
  readonly value?: number | undefined;
  readonly free?: boolean;
  readonly isDiscounted?: boolean;
  /** Bonuses have their own colour. */
  readonly isDiscountVektoColor?: boolean;
  readonly fontSize?: 'normal' | 'small';
};

/** A cost of a placed order. */
export const CostBlock = memo(
  ({
    title,
    value = 0,
    free = false,
    isDiscounted = false,
    isDiscountVektoColor = false,
    fontSize = 'normal',
    ...frame
  }: Props) => {
    const {styles} = useStyles(stylesheet);
    const Text = fontSize === 'small' ? Typography.BodyS : Typography.BodyM;
    return (
      <CostBlockContainer {...frame}>
        <Text style={styles.title}>{title}</Text>
        {free ? (
          <Text>{t('cost.free')}</Text>
        ) : (
          <Price
            value={value}
            decimal
            size={fontSize === 'normal' ? 'm' : 'xs'}
            mode={getPriceMode(isDiscounted, isDiscountVektoColor)}
          />
        )}
      </CostBlockContainer>
    );
  },
);

const stylesheet = createStyleSheet(({paddings}) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
    paddingVertical: paddings.x3,
  },
  title: {flexShrink: 1, marginRight: paddings.x4},
}));
