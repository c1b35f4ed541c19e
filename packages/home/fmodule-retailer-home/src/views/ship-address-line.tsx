import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {useShipAddress} from '@lmco/smodule-current-order/views';
import {t} from '../texts';

/** Delivery address, shown below the name of the store. */
export const ShipAddressLine = ({onPress}: {readonly onPress: () => void}) => {
  const {styles, theme} = useStyles(stylesheet);
  const address = useShipAddress();
  const text = address ? [address.street, address.building].filter(Boolean).join(', ') : t('chooseAddress');
  const color = theme.colors.text.textTertiary;
  return (
    <PressArea
      drawnHeight={20}
      testID="ShipAddress"
      aria-label={t('changeAddress', {address: text})}
      onPress={onPress}
      style={({pressed}) => [styles.line, pressed && styles.pressed]}
    >
      <Typography.BodyS numberOfLines={1} style={[styles.text, {color}]}>
        {text}
      </Typography.BodyS>
      <Icon name={IconNames.chevronsChevronDown16} size={16} color={color} />
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  line: {...components.rowAI, alignSelf: 'flex-start', maxWidth: '100%', gap: paddings.x1},
  pressed: {opacity: 0.7},
  text: {flexShrink: 1},
}));
