import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

/** In the corner of an ordered product's photo, if there is more than one. */
export const ProductCardQuantityShield = ({quantity}: {readonly quantity: number}) => {
  const {styles} = useStyles(stylesheet);
  return quantity > 1 ? (
    <View style={styles.shield}>
      <Typography.BodyXxsBold numberOfLines={1} style={styles.text}>
        {t('perItem', {quantity})}
      </Typography.BodyXxsBold>
    </View>
  ) : null;
};

const stylesheet = createStyleSheet(({paddings, roundings, colors: {background, text}}) => ({
  shield: {
    alignSelf: 'flex-end',
    alignItems: 'center',
    minWidth: 34,
    paddingVertical: paddings.x1,
    paddingHorizontal: paddings.x3,
    borderBottomLeftRadius: roundings.x4,
    backgroundColor: background.backgroundOverlay,
  },
  text: {color: text.onDarkTextPrimary},
}));
