/*
 * Takes the camera view from a refused request through a successful snapshot to its removal, with
 * a canvas stream in place of a real camera.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { until } from '@testing/waiting';
import { CameraViewComponent } from './camera-view-component';

it('asks again for a refused camera, hands over a picture and lets go of the camera when it is left', async () => {
  const canvas = document.createElement('canvas');
  canvas.getContext('2d')?.fillRect(0, 0, 9, 9);
  const camera = canvas.captureStream(25);
  vi.spyOn(console, 'warn').mockReturnValue();
  // The first request fails and later ones succeed. After the refusal the test calls nothing but
  // `takeSnapshot`, so that call has to lead to the new request.
  vi.spyOn(navigator.mediaDevices, 'getUserMedia')
    .mockRejectedValueOnce(new Error('Permission denied'))
    .mockResolvedValue(camera);
  const fixture = TestBed.createComponent(CameraViewComponent);
  const pictures: File[] = [];
  fixture.componentInstance.captured.subscribe((picture) => pictures.push(picture));
  document.body.append(fixture.nativeElement as HTMLElement);
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).textContent).toContain('The camera can’t be used');

  await until(() => {
    // A canvas sends a frame only when it is drawn on.
    canvas.getContext('2d')?.fillRect(0, 0, 9, 9);
    // Repeated until a picture arrives, so there may be more than one; the checks below look at
    // the first.
    fixture.componentInstance.takeSnapshot();
    expect(pictures.length).toBeGreaterThan(0);
  });
  const { name, type, size } = pictures[0];
  expect([name, type, size > 0]).toEqual(['image.png', 'image/png', true]);

  fixture.destroy();
  // The canvas stream has a single video track, and it must have been stopped when the component
  // was destroyed.
  expect(camera.getTracks().map((track) => track.readyState)).toEqual(['ended']);
});
