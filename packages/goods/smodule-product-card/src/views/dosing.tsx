import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {tVertical as t} from '../texts';

type Props = {
  /** The dose of a medicine. */
  readonly dosing: string;
  readonly humanVolume: string;
};

/** For example "200 мг · 20 таблеток". If there isn't enough room, the dose is cut off before the volume. */
export const ProductDosingInfo = ({dosing, humanVolume}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Typography.BodyXs numberOfLines={1} allowFontScaling={false} style={[styles.text, styles.dose]}>
        {dosing}
      </Typography.BodyXs>
      <Typography.BodyXs numberOfLines={1} allowFontScaling={false} style={[styles.text, styles.volume]}>
        {t('labels.humanVolumeWithDosing', {humanVolume})}
      </Typography.BodyXs>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  row: {...components.row, marginTop: paddings.x1, paddingHorizontal: paddings.x4},
  text: {color: colors.surface.surfaceAccentBlue},
  dose: {flexShrink: 1},
  volume: {flexShrink: 0},
}));
