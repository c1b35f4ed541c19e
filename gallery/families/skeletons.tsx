import {
  BannerSkeleton,
  BlockSkeleton,
  CardSkeleton,
  Circle,
  ContentSkeleton,
  FieldSkeleton,
  HeaderSkeleton,
  NoticeSkeleton,
  Rectangle,
  RefreshShimmer,
  Skeleton,
  SkeletonContainer,
  SkeletonRectangle,
  Square,
  StyledBannerSkeleton,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {Section} from '../parts';

const Skeletons = () => (
  <>
    <Section title="Rectangle, Square, Circle" isRow>
      <Rectangle width={120} height={20} radius={8} />
      <Square width={40} radius={8} />
      <Circle radius={20} />
    </Section>
    <Section title="Skeleton: своя карточка">
      <View style={{flexDirection: 'row', gap: 12, overflow: 'hidden', borderRadius: 16}}>
        <Skeleton padding={0}>
          <Square width={72} radius={16} />
          <View style={{flex: 1, gap: 8, justifyContent: 'center'}}>
            <Rectangle width="90%" height={16} radius={8} />
            <Rectangle width="60%" height={16} radius={8} />
            <Rectangle width="30%" height={16} radius={8} />
          </View>
        </Skeleton>
      </View>
    </Section>
    <Section title="CardSkeleton">
      <CardSkeleton />
      <CardSkeleton />
    </Section>
    <Section title="ContentSkeleton">
      <View>
        <ContentSkeleton />
      </View>
    </Section>
    <Section title="BlockSkeleton, FieldSkeleton, HeaderSkeleton">
      <View>
        <BlockSkeleton />
      </View>
      <FieldSkeleton />
      <View style={{flexDirection: 'row', alignItems: 'center'}}>
        <HeaderSkeleton />
      </View>
    </Section>
    <Section title="NoticeSkeleton" on="page">
      <NoticeSkeleton />
    </Section>
    <Section title="SkeletonContainer" on="page">
      <View style={{width: 150}}>
        <SkeletonContainer>
          <Skeleton padding={0}>
            <Rectangle width="100%" height={120} radius={8} />
            <Rectangle width="90%" height={14} radius={8} marginTop={12} />
            <Rectangle width="50%" height={14} radius={8} marginTop={8} />
          </Skeleton>
        </SkeletonContainer>
      </View>
    </Section>
    <Section title="BannerSkeleton, SkeletonRectangle">
      <BannerSkeleton />
      <StyledBannerSkeleton
        style={{height: 72, borderRadius: 16, overflow: 'hidden', backgroundColor: '#D3FAD6'}}
      />
      <SkeletonRectangle />
      <SkeletonRectangle width={140} />
    </Section>
    <Section title="RefreshShimmer поверх готового содержимого">
      <View style={{overflow: 'hidden', borderRadius: 12, backgroundColor: '#EDF0F3', padding: 16}}>
        <Typography.BodyM>Обновляем цены и наличие</Typography.BodyM>
        <RefreshShimmer />
      </View>
    </Section>
  </>
);

export default Skeletons;
