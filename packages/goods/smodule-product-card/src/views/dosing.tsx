import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {tVertical as t} from '../texts';

type Props = {
  /** How strong a medicine is. */
  readonly dosing: string;
  readonly humanVolume: string;
};

/** The dose is cut before the volume is: "200 мг · 20 таблеток". */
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
