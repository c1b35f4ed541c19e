/*
 * Renders a closable modal in one of two forms: a placeholder while content is missing, or an
 * illustration, title, description and hints that scroll above a fixed button. The caller owns all
 * state: it passes the data and the loading flag, and presses go back to it through optional
 * callbacks. Both components take their styles from the one stylesheet at the end, so a change to
 * a shared spacing there has to suit both.
 */
import {createStyleSheet, type PictureSource, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonDefault,
  ClosableModalContainer,
  Hints,
  type HintsProps,
  Illustration,
  Rectangle,
  Skeleton as Shimmer,
  TextScroller,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

export interface InfoModalData {
  title: string;
  description: string;
  /**
   * When this is undefined, no illustration is rendered and the title becomes the first element.
   */
  image?: PictureSource;
  /**
   * A falsy value leaves out the whole hints block, so `onHintLinkPress` then has nothing to call
   * it.
   */
  hints: HintsProps['hints'];
  buttonTitle: string;
  isPrimaryButton: boolean;
}

export interface BaseInfoModalProps {
  /**
   * Goes to the container and also to the button as its prefix, so changing it affects the lookup
   * of both.
   */
  testID?: string;
  /**
   * Wins over `data`: when true, the placeholder replaces content that has already arrived.
   */
  isLoading?: boolean;
  /** Null until it has loaded. */
  data: InfoModalData | null;
  onButtonPress?: () => void;
  onCloseModalPress?: () => void;
  onHintLinkPress?: (link: string) => void;
}

/** The shape of the modal's content while it loads. */
export const Skeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {x4, x8, Rounded} = theme.roundings;
  return (
    <View style={styles.skeleton}>
      <Shimmer padding={0}>
        <Rectangle width={160} height={160} radius={Rounded} />
        <Rectangle width={240} height={26} radius={x4} marginTop={theme.paddings.x4} />
        <Rectangle width="100%" height={40} radius={x8} />
        <Rectangle width="100%" height={56} radius={Rounded} marginTop={theme.paddings.x4} />
      </Shimmer>
    </View>
  );
};

/** Explains one thing, with hints and a button below the text. */
export const BaseInfoModal = ({
  testID,
  isLoading = false,
  data,
  onButtonPress,
  onCloseModalPress,
  onHintLinkPress,
}: BaseInfoModalProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <ClosableModalContainer testID={testID} onClosePress={onCloseModalPress}>
      {isLoading || !data ? (
        <Skeleton />
      ) : (
        <>
          <TextScroller style={styles.scroller} contentContainerStyle={styles.content}>
            {data.image !== undefined && <Illustration source={data.image} width={160} height={160} />}
            <Typography.H4Bold style={styles.title} accessibilityRole="header">
              {data.title}
            </Typography.H4Bold>
            <Typography.BodyM style={styles.description}>{data.description}</Typography.BodyM>
            {data.hints ? <Hints hints={data.hints} onHintLinkPress={onHintLinkPress} /> : null}
          </TextScroller>
          <View style={styles.button}>
            <ButtonDefault
              size="xl"
              buttonStyle={data.isPrimaryButton ? 'primary' : 'secondary'}
              title={data.buttonTitle}
              prefixTestID={testID}
              onPress={onButtonPress}
            />
          </View>
        </>
      )}
    </ClosableModalContainer>
  );
};

/**
 * `flexGrow: 0` stops the scroller from filling spare height, so the button follows short text
 * directly instead of being pushed down.
 */
const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  scroller: {flexGrow: 0},
  content: {...components.aic, gap: paddings.x4, paddingHorizontal: paddings.x8},
  title: {marginTop: paddings.x4, textAlign: 'center'},
  description: {textAlign: 'center', color: colors.text.textSecondary},
  button: {padding: paddings.x8, paddingTop: paddings.x12},
  skeleton: {...components.aic, gap: paddings.x4, padding: paddings.x8, paddingTop: 0},
}));
