import type {ReactNode} from 'react';
import {StyleSheet, View, type ViewProps} from 'react-native';
import {Block, Container, Row} from './boxes';

export interface ProductLayoutProps extends Pick<ViewProps, 'onLayout'> {
  height?: number;
  imageBlock?: ReactNode;
  descriptionBlock?: ReactNode;
  productCounterBlock?: ReactNode;
  /** For a product that isn't available now. */
  showDisabledView?: boolean;
}

/** Makes an unavailable product look faded. */
export const DisabledView = () => <View style={styles.veil} />;

/** A product row with the picture on the left, and the texts and the counter next to it. */
export const DefaultLayout = ({
  height,
  imageBlock,
  descriptionBlock,
  productCounterBlock,
  showDisabledView = false,
  onLayout,
}: ProductLayoutProps) => (
  <Container height={height} onLayout={onLayout}>
    {imageBlock}
    {showDisabledView && <DisabledView />}
    <Block flex={1}>
      {descriptionBlock}
      {productCounterBlock}
      {showDisabledView && <DisabledView />}
    </Block>
  </Container>
);

/**
 * A product with the counter below the picture and the texts. The counter also works for an unavailable
 * product, so that the customer can remove it.
 */
export const SmallLayout = ({
  height,
  imageBlock,
  descriptionBlock,
  productCounterBlock,
  showDisabledView = false,
  onLayout,
}: ProductLayoutProps) => (
  <Container height={height} flexDirection="column" onLayout={onLayout}>
    <Block flex={1}>
      <Row>
        {imageBlock}
        <Block flex={1}>{descriptionBlock}</Block>
      </Row>
      {showDisabledView && <DisabledView />}
    </Block>
    {productCounterBlock}
  </Container>
);

const styles = StyleSheet.create({
  veil: {position: 'absolute', inset: 0, backgroundColor: 'rgba(255, 255, 255, 0.5)'},
});
