import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {OlderTypography} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

/** The body of an older counter: one button in the middle, or minus, quantity and plus. */
export const SquareButtonsWrapper = ({
  isAddedToCart,
  children,
}: PropsWithChildren<{readonly isAddedToCart: boolean}>) => {
  const {styles} = useStyles(stylesheet, {isAddedToCart});
  return <View style={styles.body}>{children}</View>;
};

export const QuantityLabelBox = ({children}: PropsWithChildren) => (
  <View style={useStyles(stylesheet).styles.label}>{children}</View>
);

export const VolumeCaption = ({lineHeight, children}: PropsWithChildren<{readonly lineHeight: number}>) => (
  <OlderTypography.Caption style={{fontSize: 10, lineHeight}}>{children}</OlderTypography.Caption>
);

const stylesheet = createStyleSheet({
  body: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    width: '100%',
    height: '100%',
    variants: {isAddedToCart: {true: {justifyContent: 'space-between'}, false: {justifyContent: 'center'}}},
  },
  label: {flex: 1, alignItems: 'center', justifyContent: 'center'},
});
