/**
 * Replaces the phone app in a plain browser: shows its messages and adverts. Only active with `shell=1` in the page
 * address, and never beside a real app. The address parameter `switches` contains the switches to send, as JSON:
 * {"MainSwitch": 1, "open_box_grade": 1}.
 */
export {};

type Reply = (reply: unknown) => void;
type Action = (reply: Reply, args: Record<string, unknown>) => void;

const ADVERT_SECONDS = 3;
const VIBRATION_MS = 30;
const MISTAKE_MS = 5000;
/** Keeps the messages above the game's canvas and everything else on the page. */
const TOP_LAYER = '2147483647';

const COVER = `position:fixed;inset:0;z-index:${TOP_LAYER};display:flex;flex-direction:column;align-items:center;
  justify-content:center;gap:24px;background:linear-gradient(#16324f,#0b1622);color:#fff;font:18px sans-serif`;
const TOAST = `position:fixed;left:50%;top:50%;transform:translate(-50%,-50%);z-index:${TOP_LAYER};max-width:80%;
  padding:12px 20px;border-radius:8px;background:#000c;color:#fff;font:16px sans-serif;pointer-events:none`;
const TRACK = 'width:60%;max-width:320px;height:8px;border-radius:4px;overflow:hidden;background:#fff3';
const BAR = `height:100%;width:0;background:#ffc83d;transition:width ${ADVERT_SECONDS}s linear`;
const BUTTON = 'padding:12px 28px;border:0;border-radius:24px;background:#ffc83d;color:#222;font:inherit';
const CLOSE = `position:absolute;right:16px;top:16px;width:40px;height:40px;border:0;border-radius:50%;
  background:#fff3;color:#fff;font:inherit`;

const address = new URLSearchParams(location.search);

const answers: Record<string, Action> = {
  showToast(reply, { title, time }) {
    showMessage(String(title), Number(time));
    reply({});
  },
  getVibrate(reply) {
    navigator.vibrate?.(VIBRATION_MS);
    reply({});
  },
  fetchRewardVideoAd(reply) {
    playAdvert((watched) => reply({ value: watched ? 'onVideoAdReward' : '' }));
  },
  requestCustomData(reply) {
    reply({ value: { customEvents: readSwitches() } });
  },
};
/** A `Map`, because an object would also find built-in methods such as `toString` for the name of a call. */
const actions = new Map(Object.entries(answers));

if (address.get('shell') === '1' && !window.JSBridge) {
  window.JSBridge = {
    exec(success, _failure, _service, action, args) {
      const reply: Reply = (answer) => success?.(answer);
      // Answers asynchronously, as the real app does.
      setTimeout(() => {
        const answer = actions.get(action);
        if (answer) answer(reply, (args[0] ?? {}) as Record<string, unknown>);
        else reply({});
      });
    },
  };
}

function showMessage(text: string, ms: number): void {
  document.getElementById('shell-toast')?.remove();
  const toast = add(document.body, 'div', TOAST, 'shell-toast', text);
  setTimeout(() => toast.remove(), ms);
}

/** Shows a fake advert. The reward button appears at its end; the close button always works. */
function playAdvert(ended: (watched: boolean) => void): void {
  const cover = add(document.body, 'div', COVER, 'shell-advert');
  const end = (watched: boolean) => {
    cover.remove();
    ended(watched);
  };
  add(cover, 'div', '', '', '这里播放广告');
  const bar = add(add(cover, 'div', TRACK), 'div', BAR);
  add(cover, 'button', CLOSE, 'shell-advert-close', '✕').onclick = () => end(false);
  const reward = add(cover, 'button', `${BUTTON};visibility:hidden`, 'shell-advert-reward', '领取奖励');
  reward.onclick = () => end(true);
  requestAnimationFrame(() => {
    bar.style.width = '100%';
  });
  setTimeout(() => {
    reward.style.visibility = 'visible';
  }, ADVERT_SECONDS * 1000);
}

function readSwitches(): object[] {
  try {
    const values: object = JSON.parse(address.get('switches') ?? '{}');
    return Object.entries(values).map(([eventId, eventValue]) => ({
      eventId,
      eventSwitch: true,
      eventValue,
    }));
  } catch {
    showMessage('switches: 不是有效的 JSON', MISTAKE_MS);
    return [];
  }
}

function add(parent: HTMLElement, tag: 'div' | 'button', style: string, id = '', text = ''): HTMLElement {
  const element = document.createElement(tag);
  element.style.cssText = style;
  element.id = id;
  element.textContent = text;
  parent.append(element);
  return element;
}
