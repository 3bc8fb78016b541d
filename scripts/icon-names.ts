/** Icons that may be used without making the font anew; those that the source names come on top. */
export const readyIcons = `
  address-book address-card ambulance angle-down angle-up archive arrow-circle-left arrow-circle-right arrow-down
  arrow-left arrow-right arrow-up award ban bars bed bell bell-slash birthday-cake bolt book book-open briefcase
  briefcase-medical building bullhorn bullseye bus calculator calendar calendar-alt calendar-check calendar-day
  calendar-plus calendar-times calendar-week camera caret-down caret-up cart-plus certificate chart-line check
  check-circle check-square chevron-circle-down chevron-down chevron-left chevron-right chevron-up circle clipboard
  clipboard-check clipboard-list clock clone cloud-upload-alt coffee cog coins comment comment-dots comments
  concierge-bell copy credit-card dollar-sign door-open download edit ellipsis-h ellipsis-v envelope envelope-open
  envelope-open-text exchange-alt exclamation exclamation-circle exclamation-triangle expand external-link-alt eye
  eye-slash file file-alt file-download file-invoice file-invoice-dollar file-pdf file-upload filter fire flag
  gift globe graduation-cap grip-lines hand-holding-usd hand-paper handshake hands-helping heart history home hospital
  hourglass hourglass-half id-badge id-card id-card-alt image images info info-circle key language leaf lightbulb link
  list list-ul location-arrow lock map map-marked-alt map-marker map-marker-alt medal minus minus-circle mobile-alt
  money-bill money-bill-alt money-check-alt mug-hot notes-medical paper-plane paperclip parking pause pause-circle pen
  pencil-alt phone phone-alt play play-circle plus plus-circle plus-square print question question-circle receipt redo
  redo-alt repeat reply route save search search-location share share-alt shield-alt sign-in-alt sign-out-alt sliders-h sms
  sort sort-amount-down spinner star star-half-alt sticky-note stop stop-circle stopwatch street-view suitcase sync
  sync-alt syringe tag tasks th-large thumbs-down thumbs-up times times-circle toggle-on tools trash trash-alt trophy
  tshirt undo undo-alt university unlock upload user user-alt user-check user-circle user-clock user-cog user-edit
  user-friends user-lock user-minus user-nurse user-plus user-shield user-slash user-tie user-times users users-cog
  utensils video wallet wifi wrench
  facebook facebook-f google google-wallet instagram linkedin linkedin-in shirtsinbulk twitter whatsapp youtube
`
  .trim()
  .split(/\s+/);

/** Classes of the icon font that change an icon instead of naming one. */
export const iconModifiers = new Set([
  'spin',
  'fw',
  'lg',
  'xs',
  'sm',
  '2x',
  '3x',
  'flip-horizontal',
  'rotate-90',
  'rotate-180',
]);
