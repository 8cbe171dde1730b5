#include "engine/drawing/MeshBuilder.h"
#include "engine/drawing/ParticleSystem.h"
#include "engine/drawing/TestScreen.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {
namespace {

void StepFor(ParticleSystem& system, float seconds) {
  for (int i = 0; i < std::lround(seconds * 60); ++i) system.Step(1 / 60.f);
}

TEST(ParticleSystem, BringsBurstsAndASteadyStream) {
  ParticleSystem system;
  system.settings = {.duration = 1, .delay = 0.5f, .rate = 20, .bursts = {{5, 0}, {7, 0.5f}}, .life = {10, 10}};
  EXPECT_FALSE(system.IsPlaying());
  system.Play();
  EXPECT_TRUE(system.IsPlaying());
  StepFor(system, 0.45f);
  EXPECT_EQ(system.Count(), 0) << "still waiting";
  StepFor(system, 0.5f);
  EXPECT_NEAR(system.Count(), 5 + 9, 1);
  StepFor(system, 2);
  EXPECT_NEAR(system.Count(), 5 + 7 + 20, 1) << "one round only";
  EXPECT_TRUE(system.IsPlaying());
  StepFor(system, 10);
  EXPECT_FALSE(system.IsPlaying()) << "the last one is gone";
}

TEST(ParticleSystem, LoopsUntilItIsStopped) {
  ParticleSystem system;
  system.settings = {.duration = 0.5f, .loop = true, .bursts = {{3, 0}}, .most = 10, .life = {1.1f, 1.1f}};
  system.Play();
  StepFor(system, 5);
  EXPECT_EQ(system.Count(), 9);
  system.Stop();
  EXPECT_TRUE(system.IsPlaying());
  StepFor(system, 1.2f);
  EXPECT_FALSE(system.IsPlaying());
}

TEST(ParticleSystem, TheSameSeedGivesTheSameEffect) {
  ParticleSystem one, same, other;
  int seed = 7;
  for (ParticleSystem* system : {&one, &same, &other}) {
    system->settings = {.rate = 50, .seed = system == &other ? ++seed : seed, .colors = {{1, 0, 0}, {0, 0, 1}}};
    system->Play();
    StepFor(*system, 0.5f);
  }
  const auto places = [](const ParticleSystem& system) {
    std::vector<glm::vec3> all;
    for (const Vertex& vertex : system.Item().mesh->vertices) all.push_back(vertex.position);
    return all;
  };
  EXPECT_EQ(places(one), places(same));
  EXPECT_NE(places(one), places(other));
}

TEST(ParticleSystem, OthersFollowItsParticles) {
  ParticleSystem rocket, sparks;
  rocket.settings = {.bursts = {{1, 0}}, .spread = 0, .speed = {2, 2}, .life = {1, 1}};
  sparks.settings = {.speed = {0, 0}, .life = {1, 1}};
  rocket.Play();
  for (int i = 0; i < 90; ++i) {
    rocket.Step(1 / 60.f);
    sparks.Step(1 / 60.f);
    for (glm::vec2 place : rocket.Died()) sparks.Emit(12, place);
  }
  sparks.Step(1 / 60.f);
  EXPECT_EQ(sparks.Count(), 12);
  EXPECT_NEAR(sparks.Item().mesh->bounds.Center().y, 2, 0.1f) << "where the rocket ended";
}

using ParticlePictures = TestScreen;

TEST_F(ParticlePictures, SparksConfettiAndSmoke) {
  size = {640, 480};
  window.Resize(size);
  Begin(*Color::Parse("#2B3A42"));
  ParticleSystem sparks, confetti, smoke;
  sparks.settings = {.rate = 150,
                     .seed = 1,
                     .direction = 90,
                     .spread = 60,
                     .speed = {150, 320},
                     .gravity = {0, -260},
                     .life = {0.5f, 1.2f},
                     .size = {14, 40},
                     .colors = {*Color::Parse("#FFC94D"), *Color::Parse("#FF7E6B")},
                     .sizeOverLife = {1, 0.2f},
                     .colorOverLife = {{1, 1, 1, 1}, {1, 1, 1, 0}},
                     .blend = Blend::Add};
  confetti.settings = {.bursts = {{80, 0}},
                       .seed = 2,
                       .spread = 100,
                       .speed = {150, 420},
                       .gravity = {0, -300},
                       .drag = 0.5f,
                       .life = {2, 3},
                       .size = {10, 20},
                       .angle = {0, 360},
                       .spin = {-360, 360},
                       .colors = {*Color::Parse("#FFC94D"), *Color::Parse("#FF7E6B"), *Color::Parse("#5BB98C"),
                                  *Color::Parse("#7CC6F2")}};
  confetti.SetPicture(std::make_shared<Mesh>(MeshBuilder::RoundedBox(Box::At({-0.5f, -0.3f}, {1, 0.6f}), 0.15f)));
  smoke.settings = {.rate = 25,
                    .seed = 3,
                    .radius = 12,
                    .spread = 40,
                    .speed = {40, 90},
                    .life = {1.5f, 2},
                    .size = {50, 90},
                    .sizeOverLife = {0.4f, 1, 1.3f},
                    .colorOverLife = {{1, 1, 1, 0}, {1, 1, 1, 0.5f}, {1, 1, 1, 0}}};
  float x = 110;
  for (ParticleSystem* system : {&sparks, &confetti, &smoke}) {
    system->Play();
    StepFor(*system, system == &confetti ? 0.7f : 1);
    list.Draw(system->Item(glm::translate(glm::mat4(1), {x, 120, 0})));
    x += 210;
  }
  Draw();
  EXPECT_EQ(renderer.LastCosts().calls, 1) << "light that is added needs no call of its own";
  EXPECT_EQ(At(5, 5), "2B3A42");
  EXPECT_NE(At(110, 150), "2B3A42");
}

}  // namespace
}  // namespace engine
