import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BBText, Link, Rectangle, Skeleton, Typography, useBBTextData} from '@lmco/dsgn-sstm/views';
import {MARKDOWN_REGEX} from '@lmco/fmodule-restaurants';
import {memo, useMemo} from 'react';
import {View} from 'react-native';

/** Converts links like "[правилах](https://…)" to the format that the design system's texts use. */
export const convertDeepLinkInText = (text: string): string =>
  text.replace(MARKDOWN_REGEX, '[link=$2]$1[/link]');

type Props = {
  readonly title: string;
  readonly subtitle?: string | undefined;
  readonly onOpenTerms: (url: string) => void;
};

/** Title and description of the selection. */
export const RestaurantsSelectionTitleComponent = memo(({title, subtitle, onOpenTerms}: Props) => {
  const {styles} = useStyles(stylesheet);
  const hints = useMemo(() => [convertDeepLinkInText(subtitle ?? '')], [subtitle]);
  const {text, codes} = useBBTextData(hints, Link, onOpenTerms);
  return (
    <View style={styles.block}>
      <Typography.H2Bold accessibilityRole="header" aria-level={1} numberOfLines={2} testID="SelectionTitle">
        {title}
      </Typography.H2Bold>
      {subtitle ? (
        <Typography.BodyL numberOfLines={5} testID="SelectionDescription">
          <BBText text={text} codes={codes} />
        </Typography.BodyL>
      ) : null}
    </View>
  );
});

export const RestaurantsSelectionTitleSkeleton = memo(() => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.block}>
      <Skeleton padding={0}>
        <Rectangle width={240} height={32} radius={theme.roundings.x2} />
        <Rectangle width={120} height={20} radius={theme.roundings.x2} />
      </Skeleton>
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  block: {gap: paddings.x4, paddingBottom: paddings.x10},
}));
