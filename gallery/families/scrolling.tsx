/*
 * Demonstrates headers that react to scrolling, a block that reacts to loading, and a scroll view
 * with an image. Each header demo calls useScrollHandler once, gives handleScroll to the shared
 * list and scrollY to its header, so the demos scroll independently. The header follows the list
 * in the tree and is therefore painted over the text where they overlap. The loading demo is
 * driven by a button and local state instead.
 */
import {Animated} from '@lmco/core-animation/views';
import {EIllustrations, IconNames} from '@lmco/dsgn-sstm';
import {
  AnimatedHeaderContainer,
  AnimatedOpacityView,
  ButtonRound,
  FullOpacityHeader,
  HeaderCustom,
  ScrollWithImage,
  Typography,
  useScrollHandler,
  useVisibilityStyle,
} from '@lmco/dsgn-sstm/views';
import {type PropsWithChildren, useState} from 'react';
import {View} from 'react-native';
import {Section} from '../parts';

const nothing = () => {};
/**
 * Adding 1 to the index numbers the lines from 1 to 30. The number also makes each text unique,
 * which matters because the text is the React key.
 */
const lines = Array.from({length: 30}, (_, index) => `Строка ${index + 1} списка, который прокручивают`);

/**
 * The fixed height is what makes the list scroll: at 400, the 29 gaps of 12 alone take 348 before
 * any text is counted. The negative margin widens the frame by 16 on each side, and hidden
 * overflow clips content to the rounded corners.
 */
const Screen = ({height = 400, children}: PropsWithChildren<{height?: number}>) => (
  <View style={{height, margin: -16, borderRadius: 20, overflow: 'hidden'}}>{children}</View>
);

/**
 * The top inset varies by header: 72 leaves room for one that covers the list from the start, 16
 * is enough for one that comes later. paddingTop takes precedence over the general padding of 16.
 * A throttle of 16 ms allows about 60 scroll events a second.
 */
const Lines = ({
  top,
  handleScroll,
}: {top: number} & Pick<ReturnType<typeof useScrollHandler>, 'handleScroll'>) => (
  <Animated.ScrollView
    tabIndex={0}
    onScroll={handleScroll}
    scrollEventThrottle={16}
    contentContainerStyle={{padding: 16, paddingTop: top, gap: 12}}
  >
    {lines.map(line => (
      <Typography.BodyM key={line}>{line}</Typography.BodyM>
    ))}
  </Animated.ScrollView>
);

const SolidHeader = () => {
  const {scrollY, handleScroll} = useScrollHandler();
  return (
    <Screen>
      <Lines top={72} handleScroll={handleScroll} />
      <FullOpacityHeader
        scrollY={scrollY}
        title="Подписка"
        leftButton={{icon: IconNames.arrowsArrowLeft24, style: 'white', onPress: nothing}}
      />
    </Screen>
  );
};

/**
 * The threshold appears twice, in toggleAt and in the visible title, so both have to be changed
 * together.
 */
const LateHeader = () => {
  const {scrollY, handleScroll} = useScrollHandler();
  return (
    <Screen>
      <Lines top={16} handleScroll={handleScroll} />
      <AnimatedHeaderContainer scrollY={scrollY} toggleAt={80}>
        <Typography.H4Bold style={{padding: 16}}>Приходит после 80 точек</Typography.H4Bold>
      </AnimatedHeaderContainer>
    </Screen>
  );
};

/**
 * One scroll value drives two effects: HeaderCustom takes it as scrollValue with the chosen
 * animation, and the title inside takes it as animatedValue with its own length of 40. Passing a
 * different value to either would let them drift apart.
 */
const LeavingHeader = ({animationType}: {animationType: 'slide' | 'fade'}) => {
  const {scrollY, handleScroll} = useScrollHandler();
  return (
    <Screen>
      <Lines top={72} handleScroll={handleScroll} />
      <HeaderCustom scrollValue={scrollY} animationType={animationType} backgroundColor="surfaceAccent">
        <ButtonRound icon={IconNames.arrowsArrowLeft24} onPress={nothing} />
        <AnimatedOpacityView animatedValue={scrollY} scrollLength={40}>
          <Typography.BodyMBold style={{marginLeft: 12}}>
            Уходит с прокруткой: {animationType}
          </Typography.BodyMBold>
        </AnimatedOpacityView>
      </HeaderCustom>
    </Screen>
  );
};

const Appearing = () => {
  // Each press flips the flag, so two presses run one full cycle from loaded to loading and back.
  // The button sits outside the animated view and stays in reach whatever style the block has.
  const [isLoading, setLoading] = useState(false);
  const style = useVisibilityStyle(isLoading);
  return (
    <View style={{height: 120}}>
      <ButtonRound
        icon={IconNames.lineReload24}
        onPress={() => setLoading(!isLoading)}
        accessibilityLabel="Ещё раз"
      />
      <Animated.View style={style}>
        <Typography.BodyM>Блок поднимается на своё место, когда загрузился</Typography.BodyM>
      </Animated.View>
    </View>
  );
};

const Scrolling = () => (
  <>
    <Section title="FullOpacityHeader">
      <SolidHeader />
    </Section>
    <Section title="AnimatedHeaderContainer">
      <LateHeader />
    </Section>
    <Section title="HeaderCustom slide">
      <LeavingHeader animationType="slide" />
    </Section>
    <Section title="HeaderCustom fade">
      <LeavingHeader animationType="fade" />
    </Section>
    <Section title="useVisibilityStyle">
      <Appearing />
    </Section>
    <Section title="ScrollWithImage">
      <Screen height={420}>
        <ScrollWithImage imageSource={EIllustrations.IllustrationRedesignZeroScreenNotFound}>
          <Typography.H4Bold style={{textAlign: 'center'}}>Такого города мы не знаем</Typography.H4Bold>
          <Typography.BodyM style={{textAlign: 'center', marginTop: 8}}>
            Проверьте название или выберите город из списка
          </Typography.BodyM>
        </ScrollWithImage>
      </Screen>
    </Section>
  </>
);

export default Scrolling;
