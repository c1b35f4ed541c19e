import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, FImage, Typography} from '@lmco/dsgn-sstm/views';
import {memo, type ReactNode, useMemo, useState} from 'react';
import {type ImageSourcePropType, ScrollView, View} from 'react-native';

/** Space for the page indicator. */
const PAGER_HEIGHT = 16;
const CLOSE_BUTTON_SPACE = 64;

type Brightness = {readonly isDarkBackground: boolean};

type LayoutProps = Brightness & {
  readonly image: string | ImageSourcePropType;
  /** Background until the image has loaded. By default black or white. */
  readonly color?: string | undefined;
  /** Called when the image has loaded or failed. */
  readonly onImageEnd?: (() => void) | undefined;
  readonly children?: ReactNode;
};

/** A slide with a full-screen image. */
export const SlideLayout = memo(({image, isDarkBackground, color, onImageEnd, children}: LayoutProps) => {
  const {styles} = useStyles(stylesheet, {isDarkBackground});
  const source = useMemo(() => (typeof image === 'string' ? {uri: image} : image), [image]);
  return (
    <View style={[styles.frame, color !== undefined && {backgroundColor: color}]}>
      <FImage source={source} resizeMode="cover" onLoadEnd={onImageEnd} style={styles.picture} />
      {children}
    </View>
  );
});

type TextProps = Brightness & {readonly title: string; readonly description: string};

/** Long texts and large fonts scroll, below the close button. */
export const StoriesText = memo(({title, description, isDarkBackground}: TextProps) => {
  const {styles} = useStyles(stylesheet, {isDarkBackground});
  const [availableHeight, setAvailableHeight] = useState(0);
  const [height, setHeight] = useState(0);
  return (
    // If the text needs no scrolling, presses go to the slide below it.
    <View style={styles.texts} pointerEvents={height > availableHeight + 1 ? 'auto' : 'none'}>
      <ScrollView
        bounces={false}
        showsVerticalScrollIndicator={false}
        onLayout={({nativeEvent}) => setAvailableHeight(nativeEvent.layout.height)}
        onContentSizeChange={(_, contentHeight) => setHeight(contentHeight)}
        style={styles.texts}
        contentContainerStyle={styles.words}
      >
        {title ? (
          <Typography.H2Bold style={styles.title} accessibilityRole="header" testID="Stories_Title">
            {title}
          </Typography.H2Bold>
        ) : null}
        {description ? (
          <Typography.BodyL style={styles.description} testID="Stories_Description">
            {description}
          </Typography.BodyL>
        ) : null}
      </ScrollView>
    </View>
  );
});

type ContentProps = TextProps & {
  readonly withPager?: boolean;
  readonly buttonText?: string | undefined;
  readonly onButtonPress?: (() => void) | undefined;
};

/** Texts and a button at the bottom edge. Presses between them go to the slide below. */
export const SlideContent = memo((props: ContentProps) => {
  const {title, description, isDarkBackground, withPager = false, buttonText, onButtonPress} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.content} pointerEvents="box-none">
      <StoriesText title={title} description={description} isDarkBackground={isDarkBackground} />
      {buttonText ? (
        <ButtonDefault
          size="xl"
          title={{text: buttonText, style: 'semibold'}}
          onPress={onButtonPress}
          prefixTestID="Stories"
        />
      ) : null}
      {withPager ? <View style={styles.pager} /> : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  frame: {
    flex: 1,
    overflow: 'hidden',
    variants: {
      isDarkBackground: {
        true: {backgroundColor: colors.surface.surfaceAccentBlack},
        false: {backgroundColor: colors.surface.surfacePrimary},
      },
    },
  },
  picture: {position: 'absolute', inset: 0},
  content: {
    position: 'absolute',
    inset: 0,
    justifyContent: 'flex-end',
    gap: paddings.x12,
    paddingTop: insets.top + CLOSE_BUTTON_SPACE,
    paddingHorizontal: paddings.x8,
    paddingBottom: Math.max(insets.bottom, paddings.x8) + paddings.x4,
  },
  texts: {flexGrow: 0, flexShrink: 1},
  words: {gap: paddings.x4, paddingHorizontal: paddings.x4},
  title: {
    textAlign: 'center',
    variants: {
      isDarkBackground: {
        true: {color: colors.text.onDarkTextPrimary},
        false: {color: colors.text.textPrimary},
      },
    },
  },
  description: {
    textAlign: 'center',
    variants: {
      isDarkBackground: {
        true: {color: colors.text.onDarkTextSecondary},
        false: {color: colors.text.textSecondary},
      },
    },
  },
  pager: {height: PAGER_HEIGHT},
}));
