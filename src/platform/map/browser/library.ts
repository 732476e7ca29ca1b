import maplibre from 'maplibre-gl';
import 'maplibre-gl/dist/maplibre-gl.css';

export { maplibre };
