import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {tVertical as t} from '../texts';
import {useHumanValueWidth} from './text-room';

export type ProductDosingInfoProps = {
  /** How strong a medicine is. */
  readonly dosing: string;
  readonly humanVolume: string;
};

/** The dose is cut before the volume is: "200 мг · 20 таблеток". */
export const ProductDosingInfo = ({dosing, humanVolume}: ProductDosingInfoProps) => {
  const {styles} = useStyles(stylesheet);
  const room = useHumanValueWidth(humanVolume);
  return room > 0 ? (
    <View style={styles.row}>
      <Typography.BodyXs numberOfLines={1} allowFontScaling={false} style={[styles.text, {maxWidth: room}]}>
        {dosing}
      </Typography.BodyXs>
      <Typography.BodyXs numberOfLines={1} allowFontScaling={false} style={styles.text}>
        {t('labels.humanVolumeWithDosing', {humanVolume})}
      </Typography.BodyXs>
    </View>
  ) : null;
};

const stylesheet = createStyleSheet(({components, colors}) => ({
  row: components.row,
  text: {color: colors.surface.surfaceAccentBlue},
}));
