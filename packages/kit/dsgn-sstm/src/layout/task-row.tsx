import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {View} from 'react-native';
import {Typography} from '../text/typography';

export interface TaskRowProps {
  text: string;
  description: string;
  /** The colour of the dot before the text. */
  color: string;
}

/** A task with its progress: "Заказов в месяц **3 из 5**". */
export const TaskRow = ({text, description, color}: TaskRowProps) => {
  const {styles} = useStyles(stylesheet);
  const beginning = `${text} `;
  return (
    <View style={styles.row}>
      <View style={styles.mark}>
        <View style={[styles.dot, {backgroundColor: color}]} />
      </View>
      <Typography.BodyL style={styles.text}>
        {beginning}
        <Typography.BodyLBold>{description}</Typography.BodyLBold>
      </Typography.BodyL>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: components.rowAI,
  mark: {width: 18, height: 18, alignItems: 'center', justifyContent: 'center', marginRight: paddings.x4},
  dot: {width: 10, height: 10, borderRadius: 10},
  text: components.flex,
}));
