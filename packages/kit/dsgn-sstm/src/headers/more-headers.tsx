import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {type ImageProps, View} from 'react-native';
import {ButtonRound} from '../buttons/button-round';
import {IconNames} from '../icons/names';
import {Typography} from '../text/typography';
import {Header} from './header';

export interface SectionSeparatorProps {
  item: {title?: string};
  testID?: string;
}

/** Separates two sections of a screen, with an optional title. */
export const SectionSeparator = memo<SectionSeparatorProps>(({item: {title}, testID}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.section} testID={testID}>
      {title ? <Header title={title} buttonsType="text" /> : null}
    </View>
  );
});

export interface ImageTitleHeaderProps {
  image: ImageProps['source'];
  title: string;
  accessible?: boolean;
  accessibilityRole?: 'header' | 'text';
  accessibilityLabel?: string;
}

/** A picture above a centred title. */
export const ImageTitleHeader = ({
  image,
  title,
  accessible,
  accessibilityRole = 'header',
  accessibilityLabel = title,
}: ImageTitleHeaderProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.imageTitle}>
      <ZivavoVavImage source={image} style={styles.image} />
      <Typography.BodyLBold
        accessible={accessible}
        accessibilityRole={accessibilityRole}
        aria-label={accessibilityLabel}
        style={styles.underImage}
      >
        {title}
      </Typography.BodyLBold>
    </View>
  );
};

export interface ListSolidHeaderControlsProps {
  testID?: string;
  onBackPress?: () => void;
  paddingHorizontal?: number;
  title?: string | null;
}

/** The low header of a list. It doesn't scroll with the list. */
export const ListSolidHeaderControls = memo<ListSolidHeaderControlsProps>(
  ({testID, onBackPress, paddingHorizontal, title}) => {
    const {styles} = useStyles(stylesheet);
    return (
      <View style={[styles.solid, paddingHorizontal !== undefined && {paddingHorizontal}]}>
        <ButtonRound
          icon={IconNames.arrowsArrowLeft24}
          style="white"
          prefixTestID={combineTestID(testID, 'BackButton')}
          onPress={onBackPress}
        />
        <View style={styles.solidTitle}>
          {title == null ? null : (
            <Typography.H3Bold numberOfLines={1} accessibilityRole="header" aria-level={1}>
              {title}
            </Typography.H3Bold>
          )}
        </View>
      </View>
    );
  },
);

/** The narrow strip of background above a screen's first block. */
export const HeaderStrip = memo(() => <View style={useStyles(stylesheet).styles.strip} />);

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  section: {
    marginTop: paddings.x2,
    overflow: 'hidden',
    minHeight: roundings.x12,
    borderTopLeftRadius: roundings.x12,
    borderTopRightRadius: roundings.x12,
    backgroundColor: colors.surface.surfacePrimary,
  },
  imageTitle: {
    ...components.aic,
    width: '100%',
    paddingTop: paddings.x8,
    paddingHorizontal: paddings.x8,
  },
  image: {width: 80, height: 80},
  underImage: {marginTop: paddings.x8, textAlign: 'center'},
  solid: {
    ...components.rowAISB,
    width: '100%',
    minHeight: paddings.x24,
    gap: paddings.x6,
    paddingHorizontal: paddings.x4,
    backgroundColor: colors.surface.surfacePrimary,
  },
  solidTitle: {flexGrow: 1, flexShrink: 1},
  strip: {paddingTop: paddings.x10, backgroundColor: colors.background.backgroundPrimary},
}));
