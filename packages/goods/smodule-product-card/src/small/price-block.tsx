import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

export type PriceBlockProps = {
  /** Formatted. */
  readonly price: string;
  readonly loading: boolean;
};

/** A large price; while a new one is awaited, the last one stays under a shimmer. */
export const PriceBlock = memo(({price, loading}: PriceBlockProps) => {
  const {styles} = useStyles(stylesheet);
  const content =
    loading && !price ? (
      <Rectangle width={100} height={28} radius={8} />
    ) : (
      <Typography.H3Bold numberOfLines={1}>{price}</Typography.H3Bold>
    );
  return (
    <View style={styles.box}>
      {loading ? (
        <Skeleton padding={0} backgroundColor="transparent">
          {content}
        </Skeleton>
      ) : (
        content
      )}
    </View>
  );
});

const stylesheet = createStyleSheet({box: {alignSelf: 'flex-start'}});
