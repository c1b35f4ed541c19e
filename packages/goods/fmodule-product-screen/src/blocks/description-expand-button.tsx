import {IS_IOS} from '@lmco/core-device';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, type PressAreaProps, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

export type DescriptionExpandButtonProps = Omit<PressAreaProps, 'children'> & {readonly text: string};

/** So far the readable copy stands below the area: text views of the platforms differ. */
export const LINK_DROP = IS_IOS ? 3 : 4;

/**
 * Lies over the end of a text that is cut. The readable copy is placed by itself, so that it stands in one line with the
 * text. Screen readers have the whole text anyway.
 */
export const DescriptionExpandButton = ({text, ...props}: DescriptionExpandButtonProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      drawnHeight={24}
      {...props}
      accessible={false}
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      tabIndex={-1}
    >
      <Typography.BodyMBold style={styles.room}>{text}</Typography.BodyMBold>
      <View style={styles.link}>
        <Typography.BodyMBold style={styles.text}>{text}</Typography.BodyMBold>
      </View>
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({colors}) => ({
  room: {color: 'transparent'},
  link: {position: 'absolute', right: 0, bottom: -LINK_DROP},
  text: {color: colors.text.textAccentVekto},
}));
