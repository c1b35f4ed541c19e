import type {IconName} from '@lmco/dsgn-sstm';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

type Props = {
  readonly iconName: IconName;
  readonly iconColor: string;
  readonly value?: string | number | undefined;
  readonly text?: string | undefined;
};

/** A score that was given. */
export const ScoreSection = ({iconName, iconColor, value, text}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.section}>
      <View style={styles.row}>
        <Icon name={iconName} size={16} color={iconColor} />
        {value === undefined ? null : <Typography.BodyLBold>{value}</Typography.BodyLBold>}
      </View>
      {text ? <Typography.BodyS style={styles.quiet}>{text}</Typography.BodyS> : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  section: {alignItems: 'center', gap: paddings.x1},
  row: {...components.rowAI, gap: paddings.x2},
  quiet: {color: colors.text.textSecondary},
}));
