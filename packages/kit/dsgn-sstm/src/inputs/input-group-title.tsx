import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {View} from 'react-native';
import {Typography} from '../text/typography';

export interface InputGroupTitleProps {
  title: string;
  num: number;
}

/** A numbered title above a group of inputs. */
export const InputGroupTitle = ({title, num}: InputGroupTitleProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <View style={styles.circle}>
        <Typography.H5Bold style={styles.number}>{num}</Typography.H5Bold>
      </View>
      <Typography.H5Bold style={styles.title} accessibilityRole="header">
        {title}
      </Typography.H5Bold>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {text}}) => ({
  row: {...components.rowAI, marginVertical: paddings.x4},
  circle: {
    ...components.aic,
    justifyContent: 'center',
    width: 24,
    height: 24,
    borderRadius: roundings.x6,
    backgroundColor: text.textPrimary,
  },
  number: {color: text.onDarkTextPrimary},
  title: {color: text.textPrimary, padding: paddings.x4, flexShrink: 1},
}));
