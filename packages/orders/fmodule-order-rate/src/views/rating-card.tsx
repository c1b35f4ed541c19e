import type {PictureSource} from '@lmco/dsgn-sstm';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Illustration, Typography} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';

type Props = {
  readonly image: PictureSource;
  readonly title: string;
  readonly description?: string | undefined;
  readonly children?: ReactNode;
};

const PICTURE_SIZE = 140;

/** The content of a step: a picture, the question, and the controls for the answer. */
export const RatingCard = ({image, title, description, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.card}>
      <Illustration source={image} width={PICTURE_SIZE} height={PICTURE_SIZE} />
      <Typography.H3Bold accessibilityRole="header" style={styles.text}>
        {title}
      </Typography.H3Bold>
      {description ? (
        <Typography.BodyM style={[styles.text, styles.quiet]}>{description}</Typography.BodyM>
      ) : null}
      {children ? <View style={styles.answer}>{children}</View> : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  card: {alignItems: 'center', gap: paddings.x4, paddingHorizontal: paddings.x8},
  text: {textAlign: 'center'},
  quiet: {color: colors.text.textSecondary},
  answer: {alignSelf: 'stretch', marginTop: paddings.x8},
}));
