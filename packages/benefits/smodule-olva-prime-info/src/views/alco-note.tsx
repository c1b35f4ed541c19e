import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {View} from 'react-native';

type Props = {readonly noteForAlcohol: string | null | undefined; readonly testID?: string};

/** Explains why a cart with alcohol brings fewer bonuses. */
export const AlcoNote = ({noteForAlcohol, testID}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  return noteForAlcohol ? (
    <View style={styles.row} testID={combineTestID(testID, 'OlvaPrimeBannerNoteAlcohol')}>
      <Icon name={IconNames.notificationInfo24} color={theme.colors.text.textTertiary} />
      <Typography.BodyM style={styles.note}>{noteForAlcohol}</Typography.BodyM>
    </View>
  ) : null;
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x4, marginTop: paddings.x2},
  note: {flex: 1, color: colors.text.textSecondary},
}));
