import maplibre from 'maplibre-gl';

/**
 * The part of the library's style sheet that a map without buttons needs. As a file of its own the browser would have to
 * load the whole sheet before it draws the app's first page.
 */
const STYLES = `
.maplibregl-map { overflow: hidden; position: relative; font: 11px/16px Pretendard, sans-serif; }
.maplibregl-canvas { position: absolute; left: 0; top: 0; }
.maplibregl-canvas:focus-visible { outline: 2px solid #0CB950; outline-offset: -2px; }
.maplibregl-canvas-container.maplibregl-interactive { cursor: grab; user-select: none; touch-action: none; }
.maplibregl-canvas-container.maplibregl-interactive:active { cursor: grabbing; }
.maplibregl-control-container > * { position: absolute; z-index: 2; }
.maplibregl-ctrl-top-right { inset: 0 0 auto; display: flex; justify-content: center; pointer-events: none; }
.maplibregl-ctrl-attrib { padding: 0 6px; border-radius: 0 0 6px 6px; background: rgba(255, 255, 255, 0.7); pointer-events: auto; }
.maplibregl-ctrl-attrib a { color: inherit; text-decoration: none; }
.maplibregl-ctrl-attrib-button, .maplibregl-attrib-empty { display: none; }
.maplibregl-canary { background-color: salmon; }
`;

if (!document.getElementById('map-styles')) {
  const sheet = document.createElement('style');
  sheet.id = 'map-styles';
  sheet.textContent = STYLES;
  document.head.appendChild(sheet);
}

export { maplibre };
