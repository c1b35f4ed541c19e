import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import type {TextStyle} from 'react-native';
import {getTextPressProps} from '../pressing/text-press';
import {BBText} from '../text/bb-text';
import {Typography} from '../text/typography';
import {type Hint, type HintLinkProps, useBBTextData} from './use-bb-text-data';

const LinkText = ({onPress, children}: HintLinkProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <Typography.BodyS {...getTextPressProps(onPress)} style={styles.link}>
      {children}
    </Typography.BodyS>
  );
};

export interface HintsProps {
  hints?: readonly Hint[] | null;
  onHintLinkPress?: (link: string) => void;
  textAlign?: TextStyle['textAlign'];
  testID?: string;
}

/** Small text with links. */
export const Hints = ({hints, onHintLinkPress, textAlign = 'center', testID}: HintsProps) => {
  const {styles} = useStyles(stylesheet);
  const {text, codes} = useBBTextData(hints, LinkText, onHintLinkPress);
  return (
    <Typography.BodyS {...testProps(testID)} style={[styles.text, {textAlign}]}>
      <BBText text={text} codes={codes} />
    </Typography.BodyS>
  );
};

const stylesheet = createStyleSheet(({colors: {text}}) => ({
  text: {color: text.textSecondary},
  link: {color: text.textAccentVekto, textDecorationLine: 'underline'},
}));
