import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {Fragment} from 'react';
import type {StyleProp, TextStyle} from 'react-native';
import {View} from 'react-native';

const MARKER = '<olva_vekto>';

type Props = {
  readonly text: string;
  readonly textStyle?: StyleProp<TextStyle>;
  readonly iconColor?: string;
};

/** A text of the server, with the programme's icon in place of each marker. */
export const TextWithVektoIcon = ({text, textStyle, iconColor}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      {text.split(MARKER).map((part, index) => (
        <Fragment key={index}>
          {index > 0 ? <Icon name={IconNames.paymentVekto16} size={16} color={iconColor} /> : null}
          <Typography.BodyM style={[styles.text, textStyle]}>{part}</Typography.BodyM>
        </Fragment>
      ))}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, flexShrink: 1, columnGap: paddings.x1},
  text: {flexShrink: 1},
}));
