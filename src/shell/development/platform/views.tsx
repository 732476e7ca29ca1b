/*
 * Trial views for the platform modules: two cameras, a map, an animation player, a web page, a
 * video player and the keyboard spacer. Each exported view takes the same `tell` callback and
 * passes it what its module reports, be it text, an object or an error, so the parent decides how
 * events are shown. Where a module has to be driven, the view keeps its handle in a ref and calls
 * it from a button or an event. State lasts only while a view is mounted.
 */
import { useRef, useState } from 'react';
import { Image, StyleSheet, Text, TextInput, View } from 'react-native';
import { SERVICE_ADDRESS } from '../../../foundation/settings';
import { CodeCamera } from '../../../platform/codeCamera';
import { imageEdit } from '../../../platform/imageEdit';
import type { EditedImage } from '../../../platform/imageEdit/types';
import { KeyboardSpacer } from '../../../platform/keyboardSpacer';
import { Lottie } from '../../../platform/lottie';
import type { LottieHandle } from '../../../platform/lottie/types';
import { Area, MapSurface, Path, Pin } from '../../../platform/map';
import type { LatLng, MapHandle } from '../../../platform/map/types';
import { pictures } from '../../../platform/pictures';
import { PhotoCamera } from '../../../platform/photoCamera';
import type { PhotoCameraHandle } from '../../../platform/photoCamera/types';
import { Video } from '../../../platform/video';
import { WebPage } from '../../../platform/webPage';
import type { WebPageHandle } from '../../../platform/webPage/types';
import animation from '../../../res/animations/mapButton.json';
import type { Tell } from './ports';

type Props = { tell: Tell };

function Link({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Text role="button" style={styles.link} onPress={onPress}>
      {label}
    </Text>
  );
}

export function PhotoCameraView({ tell }: Props) {
  const camera = useRef<PhotoCameraHandle>(null);
  const [torch, setTorch] = useState(false);
  const [photo, setPhoto] = useState<EditedImage>();

  // Derives both pictures from the original `uri`, so the crop does not inherit the resizing. The
  // steps run one after the other and the first that fails ends the run; `setPhoto` comes after
  // them, so an earlier photo then stays on show. Failures end in `tell`, which is why the button
  // can drop the promise with `void`.
  async function take() {
    try {
      // The `!` only quiets the type checker: with no camera attached the call throws here, inside
      // the `try`, and reaches `tell` like any other failure.
      const uri = await camera.current!.takePhoto();
      const { width, height } = await pictures.size(uri);
      const fitted = await imageEdit.fitInside(uri, { width: 1024, height: 1024 });
      const square = await imageEdit.cropToShape(uri, { width: 320, height: 320 });
      // Only the fitted picture is displayed; the square one is made for its size in the message.
      setPhoto(fitted);
      tell(`${width} × ${height} became ${fitted.width} × ${fitted.height} and ${square.width} × ${square.height}`);
    } catch (error) {
      tell(error);
    }
  }

  return (
    <View style={styles.view}>
      <PhotoCamera ref={camera} torch={torch} onReady={() => tell('ready')} onError={tell} style={styles.large} />
      <View style={styles.links}>
        <Link label="take and resize" onPress={() => void take()} />
        <Link label="torch" onPress={() => setTorch(!torch)} />
      </View>
      {photo ? <Image source={{ uri: photo.uri }} style={styles.photo} /> : null}
    </View>
  );
}

export function CodeCameraView({ tell }: Props) {
  const [armed, setArmed] = useState(true);
  // The first code switches `armed` off until “read again” is pressed; otherwise a code that stays
  // in view could be reported over and over.
  const read = (text: string) => {
    setArmed(false);
    tell(text);
  };
  return (
    <View style={styles.view}>
      <CodeCamera armed={armed} onCode={read} onError={tell} style={styles.large} />
      <Link label="read again" onPress={() => setArmed(true)} />
    </View>
  );
}

const CENTRE = { latitude: 37.49737, longitude: 127.027722 };

/**
 * Gives the corners round CENTRE in the order south-west, south-east, north-east, north-west;
 * `size` is half a side in degrees. For 0.003 the first corner is 37.49437, 127.024722 and the
 * third 37.50037, 127.030722. The route, the parking pin and the region button pick corners by
 * index, so the order has to stay.
 */
const square = (size: number): LatLng[] =>
  [
    [-1, -1],
    [-1, 1],
    [1, 1],
    [1, -1],
  ].map(([north, east]) => ({
    latitude: CENTRE.latitude + north * size,
    longitude: CENTRE.longitude + east * size,
  }));

/**
 * Its sides span 0.006 degrees, which leaves 0.001 on each side within the initial region of
 * 0.008.
 */
const OUTSIDE = square(0.003);
const HOLE = [square(0.0012)];
/**
 * Runs from the south-west corner to the middle and back down to the south-east one, so the line
 * crosses the hole as well as the fill.
 */
const ROUTE = [OUTSIDE[0], CENTRE, OUTSIDE[1]];

export function MapView({ tell }: Props) {
  const map = useRef<MapHandle>(null);
  // A ref holds the handle because storing it causes no render. Null is taken too, and the buttons
  // use `?.`, so a press with no map attached does nothing.
  const attach = (handle: MapHandle | null) => {
    map.current = handle;
  };
  return (
    <View style={styles.view}>
      <MapSurface
        initialRegion={{ ...CENTRE, latitudeDelta: 0.008, longitudeDelta: 0.008 }}
        minZoom={12}
        maxZoom={18}
        onAttach={attach}
        onMoveEnd={tell}
        onPress={tell}
        onError={tell}
        style={styles.large}
      >
        <Area points={OUTSIDE} holes={HOLE} fill="rgba(37,64,53,0.4)" border="#45AF73" borderWidth={3} />
        <Path points={ROUTE} color="rgba(51,114,223,1)" width={8} />
        <Pin at={CENTRE} zIndex={2} label="Middle" onPress={() => tell('pin pressed')}>
          <View style={styles.badge}>
            <Text style={styles.count}>12</Text>
          </View>
        </Pin>
        <Pin
          at={OUTSIDE[2]}
          image={require('../../../res/images/map_marker_kivoplace_parking.png')}
          size={{ width: 40, height: 48 }}
          anchor={{ x: 0.5, y: 1 }}
          label="Parking"
          onPress={() => tell('picture pressed')}
        />
      </MapSurface>
      <View style={styles.links}>
        <Link label="turn" onPress={() => map.current?.animateCamera({ heading: 45 }, 500)} />
        <Link label="north" onPress={() => map.current?.setCamera({ center: CENTRE, heading: 0, zoom: 16 })} />
        <Link
          label="region"
          onPress={() =>
            map.current?.animateToRegion({ ...OUTSIDE[1], latitudeDelta: 0.002, longitudeDelta: 0.002 }, 500)
          }
        />
        <Link label="padding" onPress={() => map.current?.setPadding({ top: 0, right: 0, bottom: 200, left: 0 })} />
      </View>
    </View>
  );
}

export function LottieView({ tell }: Props) {
  const player = useRef<LottieHandle>(null);
  return (
    <View style={styles.view}>
      <Lottie
        ref={player}
        source={animation}
        autoPlay
        loop={false}
        speed={2}
        onFinish={(s) => tell({ stopped: s })}
        style={styles.small}
      />
      <View style={styles.links}>
        <Link label="play" onPress={() => player.current?.play()} />
        <Link label="pause" onPress={() => player.current?.pause()} />
        <Link label="reset" onPress={() => player.current?.reset()} />
      </View>
    </View>
  );
}

export function WebPageView({ tell }: Props) {
  const page = useRef<WebPageHandle>(null);
  return (
    <WebPage
      ref={page}
      url={`${SERVICE_ADDRESS}/toolkit/ask.html`}
      onMessage={(message) => {
        // Reported first, so the message is on record even if its `url` cannot be parsed and `new
        // URL` throws in the next step.
        tell(message);
        // The answer is fixed trial data as JSON text, addressed to the origin of the message's
        // page: scheme, host and port, without path or query.
        page.current?.post(JSON.stringify({ userid: 17, sign: 'trial' }), new URL(message.url).origin);
      }}
      onError={tell}
      style={styles.large}
    />
  );
}

export function VideoView({ tell }: Props) {
  // The text doubles as the player's source: `Video` is mounted only while there is text, and each
  // edit hands it the new address at once.
  const [address, setAddress] = useState('');
  return (
    <View style={styles.view}>
      <TextInput placeholder="Address of a video" value={address} onChangeText={setAddress} style={styles.input} />
      {address ? (
        <Video
          source={{ uri: address }}
          muted
          controls
          onEnd={() => tell('ended')}
          onError={() => tell('failed')}
          style={styles.large}
        />
      ) : null}
    </View>
  );
}

export function KeyboardView({ tell }: Props) {
  return (
    <View>
      <TextInput placeholder="Write here" style={styles.input} />
      <KeyboardSpacer onToggle={(shown, height) => tell({ shown, height })} />
    </View>
  );
}

/**
 * The `large` height gives the cameras, map, web page and video a definite size. The badge radius
 * of 20 is half its side of 40, which makes it a circle.
 */
const styles = StyleSheet.create({
  view: { gap: 8 },
  large: { height: 260 },
  small: { height: 120 },
  photo: { height: 160, resizeMode: 'contain' },
  input: { borderWidth: 1, borderColor: '#CCCCCC', borderRadius: 6, padding: 8, fontSize: 14 },
  links: { flexDirection: 'row', gap: 16 },
  link: { color: '#0A8F3F', fontWeight: '600', paddingVertical: 6 },
  badge: {
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: '#2C9E4B',
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: { color: '#FFFFFF', fontWeight: '600' },
});
