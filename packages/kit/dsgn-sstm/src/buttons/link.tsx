/*
 * Renders inline text that takes its press behaviour from getTextPressProps and sets only a colour
 * of its own. The colour names offered to callers are translated to the theme's text tokens
 * through a fixed table.
 */
import {useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import type {PropsWithChildren} from 'react';
import {getTextPressProps} from '../pressing/text-press';
import {PlainText} from '../text/text-by-style';

/**
 * The keys are also the allowed values of the color prop, so a new entry extends LinkProps. "gold"
 * and "primary" give the same colour.
 */
const colorTokens = {
  secondary: 'textSecondary',
  tertiary: 'textTertiary',
  primary: 'textPrimary',
  gold: 'textPrimary',
  accent: 'textAccentVekto',
} as const;

export interface LinkProps extends PropsWithChildren {
  color?: keyof typeof colorTokens;
  prefixTestID?: string;
  onPress?: () => void;
}

/** Pressable text inside a paragraph. It inherits the paragraph's font. */
export const Link = ({color = 'accent', prefixTestID, onPress, children}: LinkProps) => {
  const {theme} = useStyles();
  return (
    <PlainText
      {...getTextPressProps(onPress)}
      testID={combineTestID(prefixTestID, 'link')}
      style={{color: theme.colors.text[colorTokens[color]]}}
    >
      {children}
    </PlainText>
  );
};
