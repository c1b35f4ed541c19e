import type {PictureSource} from '@lmco/dsgn-sstm';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Illustration, Typography} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';

type Props = {
  readonly title: string;
  readonly secondLine?: ReactNode;
  readonly body?: string;
  readonly image?: PictureSource;
  readonly children?: ReactNode;
};

export const Heading = ({title, secondLine, body, image, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.box}>
      {image ? (
        <View style={styles.image}>
          <Illustration source={image} width={72} height={72} />
        </View>
      ) : null}
      <View style={styles.texts}>
        <View style={styles.title}>
          <Typography.H2Bold style={styles.text} role="heading">
            {title}
          </Typography.H2Bold>
          {secondLine}
        </View>
        {body ? <Typography.BodyM style={styles.body}>{body}</Typography.BodyM> : null}
        {children}
      </View>
    </View>
  );
};

/**
 * Minimum screen height for the image. On lower screens, the keyboard leaves room only for the input and its
 * button.
 */
const MIN_HEIGHT_FOR_IMAGE = 480;

const stylesheet = createStyleSheet(({colors, paddings}, {screen}) => ({
  box: {alignItems: 'center', gap: paddings.x8, paddingBottom: paddings.x12},
  image: {display: screen.height < MIN_HEIGHT_FOR_IMAGE ? 'none' : 'flex'},
  texts: {alignItems: 'center', gap: paddings.x4},
  title: {alignItems: 'center'},
  text: {textAlign: 'center'},
  body: {textAlign: 'center', color: colors.text.textSecondary},
}));
