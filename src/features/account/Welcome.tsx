import { useEffect, useState, useRef } from 'react';
import { AccessibilityInfo, Animated, Image, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { navigate } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { identity, type Provider } from '@/platform/identity';
import { windowEdges } from '@/platform/WindowEdges';
import { session } from '@/session/session';
import { startImages } from '@/ui/art/startImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTopGround } from '@/ui/theme/barStyle';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { AuthManager } from './AuthManager';
import { beginSetUp, finishLogin, isNewAccount } from './leadOn';
import { GoogleLoginButton } from './providers/GoogleLoginButton';
import { SignInPill } from './providers/SignInPill';
import { useProviderSignIn, type ProviderButtonProps } from './useProviderSignIn';
import { WebPageModal } from './WebPageModal';
import { Entrance, useEntrance } from './welcome/Entrance';
import { PageDots } from './welcome/PageDots';
import { SlideCarousel, type CarouselControls } from './welcome/SlideCarousel';
import { SlideMessages } from './welcome/SlideMessages';
import { SLIDES } from './welcome/slides';
import { TermsLine } from './welcome/TermsLine';

const { GOOGLE, FACEBOOK, APPLE } = Constants.REGISTRATION_MECHANISM;
const MECHANISMS: Record<Provider, string> = { google: GOOGLE, facebook: FACEBOOK, apple: APPLE };
const TOUCHED: Record<Provider, string> = {
  google: 'Signup - Google Login Touched',
  facebook: 'Signup - FB Login Touched',
  apple: 'Signup - Apple Sign In Touched',
};

const START_DELAY_MS = 2400;
const SLIDE_INTERVAL_MS = 3000;

/**
 * Returns the state of the carousel. It advances automatically until `stop` is called, unless the user prefers reduced
 * motion.
 */
function useSlides() {
  const carousel = useRef<CarouselControls>(null);
  const [x] = useState(() => new Animated.Value(0));
  const [page, setPage] = useState(0);
  const [moving, setMoving] = useState<'waiting' | 'on' | 'stopped'>('waiting');
  const [held, setHeld] = useState(false);

  useEffect(() => {
    const start = async () => {
      if (await AccessibilityInfo.isReduceMotionEnabled()) return;
      setMoving((now) => (now === 'waiting' ? 'on' : now));
    };
    const timer = setTimeout(start, START_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);

  useEffect(() => {
    if (moving !== 'on' || held) return undefined;
    const timer = setTimeout(() => carousel.current?.goTo((page + 1) % SLIDES.length), SLIDE_INTERVAL_MS);
    return () => clearTimeout(timer);
  }, [moving, held, page]);

  useEffect(() => track(`Viewed Welcome ${page + 1}`), [page]);

  return { carousel, x, page, onPage: setPage, onHold: setHeld, stop: () => setMoving('stopped') };
}

const MAX_WIDTH = 480;

function sizesOf(width: number, height: number) {
  const compact = height < 750;
  const medium = height < 1000;
  const tight = height < 600;
  // Hide the message if the window is very short, for example at a high zoom level, so that the buttons fit.
  const low = height < 480;
  const column = Math.min(width, MAX_WIDTH);
  const margin = compact ? 24 : 54;
  return {
    column,
    margin,
    top: low ? 8 : compact ? 52 : 86,
    hasMessage: !low,
    /** Height of the message's five lines. */
    messageHeight: 5 * (compact ? 0.12 : 0.16) * (tight || width > MAX_WIDTH ? Math.min(column, height / 2.1) : width),
    messageTop: compact ? 16 : medium ? 32 : 48,
    /** How far the buttons are above the center of the remaining space. */
    raised: tight ? 0 : compact ? 24 : medium ? 12 : 0,
    bottom: Math.max(18, windowEdges.bottom),
  };
}

export function FBLoginButton({ text = 'Continue with Facebook', ...props }: ProviderButtonProps & { text?: string }) {
  const { started, press } = useProviderSignIn('facebook', props);
  return (
    <SignInPill
      text={started ? 'Connecting...' : text}
      icon="FacebookLoginIcon"
      color={DefaultColors['1877F2']}
      light
      busy={started}
      disabled={props.disabled}
      style={props.style}
      onPress={press}
    />
  );
}

export const EmailSignupButton = (props: Pick<ProviderButtonProps, 'disabled' | 'style' | 'onPress'>) => (
  <SignInPill text="Continue with Email" icon="EmailLoginIcon" color={DefaultColors.E5E5EA} {...props} />
);

/** Render it only if `identity.isSupported('apple')`. */
export function AppleSigninButton(props: ProviderButtonProps) {
  const { started, press } = useProviderSignIn('apple', props);
  return (
    <SignInPill
      text={started ? 'Connecting...' : 'Sign in with Apple'}
      icon="AppleLogo"
      color="black"
      light
      busy={started}
      disabled={props.disabled}
      style={props.style}
      onPress={press}
    />
  );
}

export function Welcome({ navigation }: ScreenProps<'Welcome'>) {
  const { TextStyles } = useTheme().Theme;
  const { width, height } = useWindowDimensions();
  const sizes = sizesOf(width, height);
  const { values, styleOf } = useEntrance(width);
  const { carousel, x, page, onPage, onHold, stop } = useSlides();
  const [uri, setUri] = useState<string | null>(null);
  useTopGround(uri ? undefined : 'light'); // the slides are light in every theme, but web pages aren't
  /** The provider whose sign-in is in progress. */
  const [busy, setBusy] = useState<Provider | null>(null);
  const blocked = busy === 'facebook' || busy === 'google';

  /** Marks a provider's sign-in as ended, unless the user has started one with another provider in the meantime. */
  const end = (provider: Provider) => setBusy((now) => (now === provider ? null : now));

  const handlers = (provider: Provider) => ({
    onPress() {
      track(TOUCHED[provider], { location: 'Onboarding' });
      // The user may have returned here from the setup of a new account and still be signed in to it. Without this, the
      // provider would be linked to that account.
      AuthManager.leaveUnfinishedSession();
      stop();
      setBusy(provider);
    },
    onSuccess() {
      end(provider);
      if (!session.signedIn || !session.token) return;
      const leadOn = isNewAccount(session.user) ? beginSetUp : finishLogin;
      leadOn(session.user, MECHANISMS[provider], navigation);
    },
    onCancel: () => end(provider),
    onError: () => end(provider),
  });

  const open = (name: 'EmailSignup' | 'Signin') => {
    stop();
    navigate(name);
  };

  return (
    <View style={styles.page}>
      <Animated.View style={[StyleSheet.absoluteFill, styleOf('slides')]}>
        <SlideCarousel ref={carousel} width={width} x={x} onPage={onPage} onHold={onHold} />
      </Animated.View>

      <View style={[styles.column, { width: sizes.column, paddingTop: sizes.top, paddingBottom: sizes.bottom }]}>
        <View style={[styles.top, { marginHorizontal: sizes.margin }]}>
          <Animated.View style={[styles.patch, styleOf('logo')]}>
            <Image
              source={startImages.SplashScreenLogoBlack}
              aria-label="Korvanta"
              resizeMode="contain"
              style={styles.logo}
            />
          </Animated.View>
          <Animated.View style={styleOf('logo')}>
            <TouchableButton style={styles.logIn} disabled={blocked} onPress={() => open('Signin')}>
              <Text allowFontScaling={false} style={[TextStyles.h6, TextStyles.semiBold, styles.dark]}>
                Log In
              </Text>
            </TouchableButton>
          </Animated.View>
        </View>

        {sizes.hasMessage ? (
          <Animated.View
            style={[styles.passing, { marginTop: sizes.messageTop, marginLeft: sizes.margin }, styleOf('message')]}
          >
            <SlideMessages width={width} height={sizes.messageHeight} x={x} page={page} />
          </Animated.View>
        ) : null}

        <View style={[styles.ways, { marginHorizontal: sizes.margin, paddingBottom: 2 * sizes.raised }]}>
          <Animated.View style={[styles.passing, styleOf('dots')]}>
            <PageDots page={page} />
          </Animated.View>
          <Animated.View style={styleOf('google')}>
            <GoogleLoginButton disabled={busy === 'facebook'} {...handlers('google')} />
          </Animated.View>
          <Animated.View style={styleOf('facebook')}>
            <FBLoginButton disabled={busy === 'google'} {...handlers('facebook')} />
          </Animated.View>
          <Animated.View style={styleOf('email')}>
            <EmailSignupButton
              disabled={blocked}
              onPress={() => {
                track('Signup - Email Continue Touched', { location: 'Onboarding' });
                open('EmailSignup');
              }}
            />
          </Animated.View>
          {identity.isSupported('apple') ? (
            <Animated.View style={styleOf('apple')}>
              <AppleSigninButton disabled={blocked} {...handlers('apple')} />
            </Animated.View>
          ) : null}
        </View>

        <Animated.View style={[{ marginHorizontal: sizes.margin }, styleOf('terms')]}>
          <TermsLine onOpen={(url) => blocked || setUri(url)} />
        </Animated.View>
      </View>

      {/* Load the sign-in library after the splash animation, because the buttons aren't visible before then. */}
      <Entrance values={values} onOver={() => identity.prepare()} />
      <WebPageModal uri={uri} onClose={() => setUri(null)} />
    </View>
  );
}

Welcome.navigationOptions = { headerShown: false, title: 'Welcome' };

export default Welcome;

// Fixed colors, because the slides' pictures are light in every theme.
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: DefaultColors.PERSIMMON },
  column: { flex: 1, alignSelf: 'center', pointerEvents: 'box-none' },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', pointerEvents: 'box-none' },
  patch: { backgroundColor: DefaultColors.F6F6F6, borderRadius: 8, paddingHorizontal: 10, paddingVertical: 8 },
  logo: { width: 100, height: 20 },
  logIn: { minHeight: 44, minWidth: 60, alignItems: 'flex-end', justifyContent: 'center' },
  dark: { color: DefaultColors.BLACK, lineHeight: undefined },
  passing: { pointerEvents: 'none' },
  ways: { flex: 1, justifyContent: 'center', gap: 4, pointerEvents: 'box-none' },
});
