import type {ReactNode} from 'react';
import {StyleSheet, View, type ViewProps} from 'react-native';
import {Block, Container, Row} from './boxes';

export interface ProductLayoutProps extends Pick<ViewProps, 'onLayout'> {
  height?: number;
  imageBlock?: ReactNode;
  descriptionBlock?: ReactNode;
  productCounterBlock?: ReactNode;
  /** The product can't be had now. */
  showDisabledView?: boolean;
}

/** A veil over what isn't available. */
export const DisabledView = () => <View style={styles.veil} />;

/** A product across the list: its picture, and beside it the texts above the counter. */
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

/** The same with the counter under both. It stays in use when the product is not: a customer may remove it. */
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
