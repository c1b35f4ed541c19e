import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ScalingArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';

export type SimpleControlButtonProps = {
  readonly title: string;
  /** "primary" is for a white background, "secondary" for the grey one of a pickup section. */
  readonly type?: 'primary' | 'secondary';
  readonly accessibilityLabel?: string;
  readonly onPress: () => void;
  readonly testID?: string | undefined;
};

const HEIGHT = 32;

/** A small text button of an item. */
export const SimpleControlButton = memo((props: SimpleControlButtonProps) => {
  const {title, type = 'primary', accessibilityLabel = title, onPress, testID} = props;
  const {styles} = useStyles(stylesheet, {type});
  return (
    <ScalingArea
      aria-label={accessibilityLabel}
      drawnHeight={HEIGHT}
      onPress={onPress}
      testID={testID}
      style={styles.button}
    >
      <Typography.BodySBold numberOfLines={1}>{title}</Typography.BodySBold>
    </ScalingArea>
  );
});

const stylesheet = createStyleSheet(({paddings, roundings, colors: {surface}}) => ({
  button: {
    justifyContent: 'center',
    height: HEIGHT,
    paddingHorizontal: paddings.x4,
    borderRadius: roundings.Rounded,
    variants: {
      type: {
        primary: {backgroundColor: surface.surfaceSolidSecondary},
        secondary: {backgroundColor: surface.onLightSurfacePrimary},
      },
    },
  },
}));
