import { useEffect, useRef, useState, type ReactNode } from 'react';
import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { VideoPlayerTracking } from '@/analytics/events/VideoPlayerTracking';
import type { FullItem } from '@/core/FullItem';
import { DOUBLE_TAP_MS, usePressGuard } from '@/core/pressGuard';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { Gradient } from '@/platform/Gradient';
import { patience } from '@/platform/patience';
import { shell } from '@/platform/shell';
import { Video, type VideoControls, type VideoProgress } from '@/platform/Video';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Loader } from '@/ui/kit/Loader';
import { Layer } from '@/ui/kit/modals/Layer';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { ReportVideoModal } from './ReportVideoModal';
import { SeekBar } from './SeekBar';
import { FlagSign, LoudSign, MutedSign, PauseSign, PlaySign, ReplaySign } from './signs';

/** How long the controls stay visible. */
const CONTROLS_MS = 5000;
/** Extra time for the controls after the player has opened. */
const OPENING_MS = 1500;
/** A trailer counts as finished this close to its end. */
const END_TOLERANCE_S = 0.5;

export function VideoPlayer({ navigation, route }: ScreenProps<'VideoPlayer'>) {
  const { TextStyles } = useTheme().Theme;
  const insets = useSafeAreaInsets();
  const { item = {}, origin, currentTime: start = 0, unmountCallback } = route.params ?? {};
  const { kvTrailerUrl, image, title } = item as FullItem;
  const about = { item, origin, fullScreen: true };

  const video = useRef<VideoControls>(null);
  /**
   * Times in seconds. `counted` is where the last seek ended or, if there was none, where playback started. It is only
   * for analytics.
   */
  const place = useRef({ time: start, length: 0, counted: start });
  const [{ share, length: shownLength }, setShown] = useState({ share: 0, length: 0 });
  const [isPlaying, setPlaying] = useState(true);
  const [isMuted, setMuted] = useState(false);
  const [isOver, setOver] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  /** Number of retries, used as the player's `key`, because each retry needs a new player. */
  const [attempt, setAttempt] = useState(0);
  const [hasControls, setControls] = useState(true);
  const [isReporting, setReporting] = useState(false);
  const isSeeking = useRef(false);

  const isAtEnd = () => place.current.length > 0 && place.current.time >= place.current.length - END_TOLERANCE_S;
  const isStopped = useStable(() => hasFailed || isAtEnd());

  const controls = useRef<View>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const keepControls = () => {
    clearTimeout(timer.current);
    timer.current = undefined;
  };
  const hideControlsLater = (ms = CONTROLS_MS) => {
    keepControls();
    const own = setTimeout(async () => {
      const isNeeded = await patience.isNeeded(controls.current);
      if (timer.current !== own) return;
      if (isNeeded || isStopped()) hideControlsLater();
      else setControls(false);
    }, ms);
    timer.current = own;
  };

  const open = useStable(() => {
    shell.lockLandscape();
    overlays.setStatusBarHidden(true);
    hideControlsLater(OPENING_MS + CONTROLS_MS);
  });
  const cleanUp = useStable(() => {
    keepControls();
    shell.lockPortrait();
    overlays.setStatusBarHidden(false);
    const { time, length, counted } = place.current;
    unmountCallback?.(time, isMuted);
    VideoPlayerTracking.trackVideoViewTime({
      ...about,
      lastSeek: counted,
      currentTime: time,
      length,
      didUseFullScreen: true,
    });
  });
  useEffect(() => {
    open();
    return cleanUp;
  }, [open, cleanUp]);

  const close = usePressGuard(() => {
    VideoPlayerTracking.didCloseVideoTrailer({ ...about, time: place.current.time });
    closeSelf({ navigation, route });
  });
  useBack(() => close());

  const seekVideo = (to: number) => video.current?.seek(to);
  const progress = ({ currentTime, seekableDuration: length }: VideoProgress) => {
    // The first progress events may lack the duration.
    if (isSeeking.current || !(length > 0)) return;
    place.current = { ...place.current, time: currentTime, length };
    setShown({ share: Math.min(1, currentTime / length), length });
    setOver(isAtEnd());
    if (isAtEnd()) setControls(true);
  };
  const seek = (to: number) => {
    const { length, counted, time } = place.current;
    if (!length) return;
    const seconds = to * length;
    place.current = { time: seconds, length, counted: seconds };
    setShown({ share: to, length });
    setOver(false);
    seekVideo(seconds);
    VideoPlayerTracking.trackVideoSeek({ ...about, lastSeek: counted, seek: seconds, currentTime: time, length });
    hideControlsLater();
  };
  const fail = (info: string) => {
    VideoPlayerTracking.didFailToLoadVideoTrailer({ ...about, info });
    setFailed(true);
    setControls(true);
  };
  const toggle = () => {
    if (hasFailed) {
      setFailed(false);
      setAttempt(attempt + 1);
      setPlaying(true);
      return hideControlsLater();
    }
    if (isOver) {
      seekVideo(0);
      setOver(false);
      setPlaying(true);
      VideoPlayerTracking.didReplayVideoTrailer(about);
      return hideControlsLater();
    }
    if (isPlaying) keepControls();
    else hideControlsLater();
    setPlaying(!isPlaying);
    VideoPlayerTracking.didTogglePause({ ...about, isPaused: isPlaying, time: place.current.time });
  };
  /** Updates the controls when playback was paused or resumed without them. */
  const follow = (plays: boolean) => {
    setPlaying(plays);
    if (plays) return hideControlsLater();
    keepControls();
    setControls(true);
  };
  const toggleSound = () => {
    setMuted(!isMuted);
    VideoPlayerTracking.didToggleMute({ ...about, isMuted: !isMuted, time: place.current.time });
  };
  const toggleControls = usePressGuard(() => {
    if (hasControls) keepControls();
    else hideControlsLater();
    setControls(!hasControls);
  }, DOUBLE_TAP_MS);
  const report = () => {
    keepControls();
    setReporting(true);
    setPlaying(false);
  };

  const Sign = hasFailed || isOver ? ReplaySign : isPlaying ? PauseSign : PlaySign;
  const action = hasFailed ? 'Try again' : isOver ? 'Replay' : isPlaying ? 'Pause' : 'Play';
  return (
    <Layer
      label={title ? `Trailer of ${title}` : 'Trailer'}
      ground={DefaultColors.PITCH_BLACK}
      contentStyle={styles.all}
    >
      <Pressable
        role="button"
        aria-label={hasControls ? 'Hide controls' : 'Show controls'}
        style={[StyleSheet.absoluteFill, styles.surface]}
        onPress={() => toggleControls()}
      >
        {kvTrailerUrl ? (
          <Video
            key={attempt}
            ref={video}
            source={kvTrailerUrl}
            fit="contain"
            lowersOthers
            muted={isMuted}
            paused={!isPlaying}
            style={styles.video}
            onLoad={() => place.current.time && seekVideo(place.current.time)}
            onProgress={progress}
            onRefused={() => follow(false)}
            onToggledOutside={follow}
            onError={fail}
          />
        ) : null}
      </Pressable>
      {hasControls ? (
        <View
          ref={controls}
          style={[
            styles.controls,
            {
              paddingTop: 20 + insets.top,
              paddingBottom: 20 + insets.bottom,
              paddingLeft: 20 + insets.left,
              paddingRight: 20 + insets.right,
            },
          ]}
        >
          <Gradient
            colors={[DefaultColors.PITCH_BLACK, DefaultColors.PITCH_BLACK_60]}
            style={[StyleSheet.absoluteFill, styles.veil]}
          />
          <TouchableButton aria-label="Report a problem" hitSlop={8} style={styles.flag} onPress={report}>
            <FlagSign size={30} />
          </TouchableButton>
          <View style={styles.foot}>
            <View style={styles.about}>
              {image ? <ZephrinImage source={{ uri: image }} alt="" style={styles.poster} /> : null}
              <Text role="heading" numberOfLines={3} style={[TextStyles.h2, TextStyles.semiBold, styles.title]}>
                {title}
              </Text>
            </View>
            <View style={styles.row}>
              <RoundButton label={action} onPress={toggle}>
                <Sign />
              </RoundButton>
              <SeekBar
                share={share}
                length={shownLength}
                onScrub={(scrubs) => {
                  isSeeking.current = scrubs;
                  if (scrubs) keepControls();
                }}
                onSeek={seek}
              />
              <RoundButton label={isMuted ? 'Sound on' : 'Sound off'} onPress={toggleSound}>
                {isMuted ? <MutedSign /> : <LoudSign />}
              </RoundButton>
              <RoundButton label="Close" onPress={() => close()}>
                <Image source={ZephrinImages.RetractVideo} alt="" style={styles.retract} />
              </RoundButton>
            </View>
          </View>
        </View>
      ) : null}
      {isPlaying && !hasFailed && !shownLength ? (
        <Loader color={DefaultColors.WHITE} wrapperStyle={[StyleSheet.absoluteFill, styles.message]} />
      ) : null}
      {hasFailed ? (
        <View role="alert" style={[StyleSheet.absoluteFill, styles.message]}>
          <Text style={[TextStyles.h5, { color: DefaultColors.WHITE }]}>The trailer can’t be played.</Text>
        </View>
      ) : null}
      {isReporting ? (
        <ReportVideoModal
          item={item}
          dismissModalCallback={() => {
            setReporting(false);
            setPlaying(true);
          }}
        />
      ) : null}
    </Layer>
  );
}

function RoundButton({ label, onPress, children }: { label: string; onPress(): void; children: ReactNode }) {
  const press = usePressGuard(onPress, DOUBLE_TAP_MS);
  return (
    <TouchableButton aria-label={label} style={styles.round} onPress={() => press()}>
      {children}
    </TouchableButton>
  );
}

export default Object.assign(VideoPlayer, { navigationOptions: { headerShown: false } });

const styles = StyleSheet.create({
  all: { ...StyleSheet.absoluteFill, padding: 0 },
  surface: { alignItems: 'center' },
  video: { width: '90%', height: '100%' },
  // Keeps the message above the title, even in a short window.
  message: { alignItems: 'center', justifyContent: 'center', paddingBottom: 80, pointerEvents: 'none' },
  controls: { flex: 1, width: '100%', justifyContent: 'space-between', pointerEvents: 'box-none' },
  veil: { opacity: 0.6, pointerEvents: 'none' },
  flag: { alignSelf: 'flex-end' },
  foot: { gap: 16, pointerEvents: 'box-none' },
  about: { flexDirection: 'row', alignItems: 'flex-end', gap: 16, pointerEvents: 'none' },
  poster: { width: 80, height: 120, borderRadius: 8, overflow: 'hidden', resizeMode: 'contain' },
  title: { flex: 1, color: DefaultColors.WHITE, fontSize: 24, lineHeight: 30 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  round: {
    width: 50,
    height: 50,
    borderRadius: 25,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: DefaultColors.PITCH_BLACK_70,
  },
  retract: { width: 32, height: 32 },
});
