import {memo} from 'react';
import {Block, Row} from '../older-kit/boxes';
import {Circle, Rectangle} from '../skeletons/shapes';
import {Skeleton} from '../skeletons/skeleton';
import {ESize, ESpacings} from '../tokens/older-kit';

export interface SkeletonChipsProps {
  marginVertical?: number;
  marginLeft?: number;
  width?: number;
  isCicrleEnable?: boolean;
  testID?: string;
}

const CHIP_WIDTH = 192;

/** The skeleton of a row of chips. */
export const SkeletonChips = memo<SkeletonChipsProps>(
  ({
    marginVertical = ESpacings.s8,
    marginLeft = ESpacings.s16,
    width = CHIP_WIDTH,
    isCicrleEnable = false,
    testID,
  }) => (
    <Block
      testID={testID}
      marginVertical={marginVertical}
      marginLeft={marginLeft}
      style={{overflow: 'hidden'}}
    >
      <Skeleton padding={ESpacings.s0}>
        <Row>
          {isCicrleEnable && <Circle radius={ESize.s40 / 2} marginRight={ESize.s8} />}
          <Rectangle width={width} height={ESize.s40} radius={ESize.s20} />
        </Row>
      </Skeleton>
    </Block>
  ),
);
