import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, PressArea} from '@lmco/dsgn-sstm/views';
import {memo, useMemo} from 'react';
import {tCard as t} from '../texts';

export type RoundRetailerLogoProps = {
  /** The shop's own. */
  readonly backgroundColor?: string | undefined;
  readonly miniLogoImage?: string | undefined;
  /** Whose it is, for readers. */
  readonly name?: string;
  readonly onPress?: () => void;
};

const SIDE = 40;

/** A shop's mark in a circle of its colour, which leads to the shop. */
export const RoundRetailerLogo = memo((props: RoundRetailerLogoProps) => {
  const {backgroundColor, miniLogoImage, name, onPress} = props;
  // On a white ground a white circle needs an edge.
  const {styles} = useStyles(stylesheet, {isWhite: backgroundColor?.toUpperCase() === '#FFFFFF'});
  const source = useMemo(() => (miniLogoImage ? {uri: miniLogoImage} : undefined), [miniLogoImage]);
  return (
    <PressArea
      role={onPress ? 'button' : 'img'}
      aria-label={name ?? t('accessibility.retailer')}
      drawnHeight={SIDE}
      onPress={onPress}
      style={[styles.circle, {backgroundColor}]}
    >
      {source ? <ImageWithFallback source={source} resizeMode="contain" style={styles.logo} /> : null}
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, roundings}) => ({
  circle: {
    ...components.hidden,
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
    width: SIDE,
    height: SIDE,
    borderRadius: roundings.Rounded,
    variants: {isWhite: {true: {borderWidth: 1, borderColor: '#f2f5f7ff'}}},
  },
  logo: {width: SIDE, height: SIDE, borderRadius: roundings.Rounded},
}));
