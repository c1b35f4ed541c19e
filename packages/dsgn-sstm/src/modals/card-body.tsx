import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {PropsWithChildren} from 'react';
import {type ImageProps, View} from 'react-native';
import {TextScroller} from '../layout/text-scroller';
import {HeaderImage} from '../older-kit/header-image';
import {TextBlock} from '../text/text-block';

export interface CardBodyProps extends PropsWithChildren {
  imageSource?: ImageProps['source'];
  title?: string;
  description?: string;
}

/** A picture and a text, which scroll when they are long, over buttons that stay in sight. */
export const CardBody = ({imageSource, title, description, children}: CardBodyProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.body}>
      <TextScroller style={styles.scroller} contentContainerStyle={styles.content}>
        {imageSource !== undefined && <HeaderImage source={imageSource} style={styles.image} />}
        <TextBlock title={title} description={description} />
      </TextScroller>
      <View style={styles.buttons}>{children}</View>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  body: {flexShrink: 1, paddingBottom: paddings.x8},
  scroller: {flexGrow: 0},
  content: {...components.aic, paddingTop: paddings.x4, paddingBottom: paddings.x12},
  image: {marginBottom: paddings.x8},
  buttons: {gap: paddings.x4, paddingHorizontal: paddings.x8},
}));
