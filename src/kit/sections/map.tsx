import { appContext } from '../../core/appContext.ts';
import type { Settings } from '../../platform/settings.ts';
import { MapMarker, MapView } from '../../ui/map/MapView.tsx';
import { PicturePin, PlainPin } from '../../ui/map/pins.tsx';
import { currentTheme } from '../../ui/theme/variables.ts';
import { Specimen } from '../SectionPage.tsx';

const home = { latitude: 50.0497, longitude: 19.9461 };

function Maps() {
  // No bank, and so none that has chosen another map.
  appContext().settings ??= {} as Settings;
  const { atm, branch } = currentTheme().markers;
  return (
    <Specimen title="With the customer, a cash machine and a branch">
      <div style={{ display: 'flex', flexDirection: 'column', height: 480 }}>
        <MapView
          centre={home}
          zoom={13}
          onCreated={(map) => map.keepNamesOff([home])}
          failure="This browser has no WebGL."
        >
          <MapMarker at={home}>
            <PlainPin />
          </MapMarker>
          <MapMarker at={{ latitude: 50.0433, longitude: 19.9492 }}>
            <PicturePin path={atm} />
          </MapMarker>
          <MapMarker at={{ latitude: 50.0612, longitude: 19.9287 }}>
            <PicturePin path={branch} />
          </MapMarker>
        </MapView>
      </div>
    </Specimen>
  );
}

export default { title: 'Map', View: Maps };
