import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {describePriceComponent} from '@lmco/smodule-delivery-details';
import {memo} from 'react';
import {View} from 'react-native';

/** A part of the price, with its explanation. */
export type PricePart = {
  readonly type: string;
  readonly title: string;
  readonly price: string;
  readonly text: string;
};

type Props = {readonly onDetailsPress: (part: PricePart) => void};

const PriceRow = memo(({part, onDetailsPress}: Props & {readonly part: PricePart}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PressArea
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
      onPress={() => onDetailsPress(part)}
      testID={`PricePart-${part.type}`}
    >
      <Typography.BodyM style={styles.title}>{part.title}</Typography.BodyM>
      <Icon name={IconNames.notificationInfo16} size={16} color={theme.colors.text.textTertiary} />
      <View style={styles.space} />
      <Typography.BodyM>{part.price}</Typography.BodyM>
    </PressArea>
  );
});

type PriceComponentsProps = Props & {
  readonly components: readonly {readonly type: string; readonly price: string}[];
};

/** Parts of the delivery price. */
export const PriceComponents = ({components, onDetailsPress}: PriceComponentsProps) =>
  components.map(({type, price}) => (
    <PriceRow
      key={type}
      part={{type, price, ...describePriceComponent(type)}}
      onDetailsPress={onDetailsPress}
    />
  ));

/** Fees in addition to the delivery price. */
export const ServiceComponents = ({
  components,
  onDetailsPress,
}: Props & {readonly components: readonly PricePart[]}) =>
  components.map(part => <PriceRow key={part.type} part={part} onDetailsPress={onDetailsPress} />);

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  row: {...components.rowAI, gap: paddings.x3, minHeight: 44, paddingHorizontal: paddings.x8},
  pressed: {opacity: 0.6},
  title: {flexShrink: 1, color: colors.text.textPrimary},
  space: {flex: 1},
}));
