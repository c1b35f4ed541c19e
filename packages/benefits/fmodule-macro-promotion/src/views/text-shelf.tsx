import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {BBText, Link, Typography} from '@lmco/dsgn-sstm/views';
import {memo, type PropsWithChildren, useMemo} from 'react';
import {View} from 'react-native';
import {convertMarkdownToBB} from '../markdown';
import type {Msg} from '../messages';
import {makeOpenLinkMsg} from '../messages';

type Props = {
  /** In Markdown. */
  readonly text: string;
  readonly title?: string | undefined;
  readonly dispatch: (message: Msg) => void;
};

/** At the default font size. A larger font needs more lines for the same text. */
const MAX_LINES = 5;

const BoldText = ({children}: PropsWithChildren) => <Typography.BodyMBold>{children}</Typography.BodyMBold>;

export const TextShelf = memo(({text: markdown, title, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {text, codes} = useMemo(() => {
    const converted = convertMarkdownToBB(markdown);
    const renderers = Object.entries(converted.codes).map(([code, url]) => [
      code,
      url === undefined
        ? BoldText
        : ({children}: PropsWithChildren) => (
            <Link onPress={() => dispatch(makeOpenLinkMsg(url))}>{children}</Link>
          ),
    ]);
    return {text: converted.text, codes: Object.fromEntries(renderers)};
  }, [markdown, dispatch]);
  return (
    <View style={styles.shelf} testID="MacroPromotionText">
      {title ? (
        <Typography.H4Bold role="heading" style={styles.title}>
          {title}
        </Typography.H4Bold>
      ) : null}
      <BBText
        as={Typography.BodyM}
        text={text}
        codes={codes}
        numberOfLines={Math.ceil(MAX_LINES * getFontScale() ** 2)}
        style={styles.text}
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings, typography}) => ({
  shelf: {marginHorizontal: paddings.x8, marginBottom: paddings.x4},
  title: {marginBottom: paddings.x4},
  text: {...typography.BodyM, color: colors.text.textPrimary},
}));
