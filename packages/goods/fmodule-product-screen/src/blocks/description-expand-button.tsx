import {IS_IOS} from '@lmco/core-device';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, type PressAreaProps, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

export type DescriptionExpandButtonProps = Omit<PressAreaProps, 'children'> & {readonly text: string};

/** How far the visible text is moved below the press area. Text views differ between the platforms. */
export const LINK_TEXT_OFFSET_Y = IS_IOS ? 3 : 4;

/**
 * Covers the end of a truncated text. The visible copy is positioned separately, so that it aligns with the
 * line of the text. Screen readers read the whole text anyway.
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
  link: {position: 'absolute', right: 0, bottom: -LINK_TEXT_OFFSET_Y},
  text: {color: colors.text.textAccentVekto},
}));
